import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Toast } from '@/common/dialog';
import { addPhotos, ImageGrid, PhotoTile, previewPhoto, showPictures } from '@/common/media';
import { QKColors, space } from '@/common/theme';
import { env } from '@/core/config';
import type { GalleryEntry } from './types';

const server = env.serverURL.replace(/API-1\.0\/$/, '');
const pictures = ['abacus', 'brush', 'palette', 'books', 'stage'].map((kind) => `${server}pictures/${kind}/1.png`);
const photo = { fullUrl: pictures[0]!, name: '珠心算课堂照片.png' };

function Opener({ text, onPress }: { text: string; onPress: () => void }) {
  return (
    <Pressable role="button" onPress={onPress} style={styles.opener}>
      <Text style={styles.text}>{text}</Text>
    </Pressable>
  );
}

const opener = (name: string, onPress: () => void): GalleryEntry => ({
  name,
  render: () => <Opener text={name} onPress={onPress} />,
});

const grid = (count: number): GalleryEntry => ({
  name: `ImageGrid, ${count}`,
  render: () => (
    <View style={styles.padded}>
      <ImageGrid dataList={pictures.slice(0, count)} />
    </View>
  ),
});

export const media: GalleryEntry[] = [
  opener('showPictures', () => showPictures(pictures, 1)),
  opener('showPictures, one that does not load', () => showPictures(`${server}nothing.png`)),
  opener('previewPhoto, removable', () => previewPhoto(photo, () => Toast.info('removed'))),
  opener('addPhotos', async () => {
    const added = await addPhotos({ functionType: 'OtherFiles' }, { most: 9 });
    Toast.info(added.map(({ name }) => name).join('\n') || 'none');
  }),
  {
    name: 'PhotoTile',
    render: () => (
      <View style={styles.padded}>
        <PhotoTile photo={photo} onPress={() => previewPhoto(photo)} />
      </View>
    ),
  },
  grid(1),
  grid(3),
  grid(4),
  grid(5),
];

const styles = StyleSheet.create({
  padded: { paddingHorizontal: 13, paddingVertical: space.s, backgroundColor: QKColors.whiteBackground },
  opener: { padding: space.m, backgroundColor: QKColors.whiteBackground },
  text: { color: QKColors.default_color },
});
