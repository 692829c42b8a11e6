import { type MediaItem, MediaViewer } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import type { Lecture } from './routes';

const kinds: Record<number, MediaItem['kind']> = { 1: 'picture', 2: 'sound', 3: 'video' };

export const mediaOf = ({ detail_type, lecture_info }: Lecture): MediaItem => ({
  kind: kinds[detail_type],
  picture: lecture_info?.cut_image,
  url: lecture_info?.media_info?.media_url,
});

/** Every item gets a page, even of an unknown type, because `currentIndex` is its index in the whole list. */
export const ViewPictures = ({ navigation, params }: ScreenProps<'ViewPictures'>) => (
  <MediaViewer
    items={params.lectures.map(mediaOf)}
    index={params.currentIndex}
    onPlay={(source) => navigation.navigate('ViewVideo', { source })}
    onClose={() => navigation.goBack()}
  />
);
