/*
 * Defers the import of the video page, with a dark view as its fallback.
 */
import { View } from 'react-native';
import { QKColors } from '@/common/theme';
import { later } from '../later';

export const VideoPage = later(
  () => import('./players').then((m) => m.VideoPage),
  <View style={{ flex: 1, backgroundColor: QKColors.darkText }} />,
);
