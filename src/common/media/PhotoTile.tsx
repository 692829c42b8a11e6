/*
 * Draws a photo's thumbnail, cropped to fill a square, with a bundled picture in its place until
 * it has loaded. What a tap opens is up to the parent. Screen readers get the photo's name, or a
 * general word if it has none.
 */
import { Image } from 'expo-image';
import { Pressable, StyleSheet } from 'react-native';
import { pictureOf, QKColors } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { type PictureEntry, thumbnailOf } from './addresses';

interface Props {
  photo: PictureEntry;
  onPress: () => void;
  /**
   * Width and height, border included; 45 by default.
   */
  size?: number;
}

/** A small square photo that opens something. */
export const PhotoTile = ({ photo, onPress, size = 45 }: Props) => (
  <Pressable
    role="button"
    aria-label={photo.name || photo.FileName || QKI18n.get('图片')}
    onPress={onPress}
    style={({ pressed }) => [styles.tile, { width: size, height: size }, pressed && styles.pressed]}
  >
    <Image
      source={{ uri: thumbnailOf(photo) }}
      placeholder={pictureOf('icons.defautUser') as number}
      style={styles.picture}
      contentFit="cover"
      placeholderContentFit="cover"
    />
  </Pressable>
);

const styles = StyleSheet.create({
  tile: { overflow: 'hidden', borderRadius: 6, borderWidth: 1, borderColor: QKColors.splitlineColor },
  pressed: { opacity: 0.6 },
  picture: { width: '100%', height: '100%' },
});
