import { View } from 'react-native';
import { QKColors } from '@/common/theme';
import { later } from '../later';

/** Its gestures weigh more than all other controls together: they come with the first picture. */
export const ImageViewer = later(
  () => import('./ImageViewer').then((m) => m.ImageViewer),
  <View style={{ flex: 1, backgroundColor: QKColors.darkText }} />,
);
