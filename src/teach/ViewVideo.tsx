/*
 * Plays the `source` from the route params and goes back on closing.
 */
import { VideoPage } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';

export const ViewVideo = ({ navigation, params }: ScreenProps<'ViewVideo'>) => (
  <VideoPage source={params.source} onClose={() => navigation.goBack()} />
);
