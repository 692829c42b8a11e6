import { View } from 'react-native';
import { QKColors } from '@/common/theme';
import { later } from '../later';

/** Loaded when it is first used, since the gesture library is larger than all other controls together. */
export const ImageViewer = later(
  () => import('./ImageViewer').then((m) => m.ImageViewer),
  <View style={{ flex: 1, backgroundColor: QKColors.darkText }} />,
);
