/*
 * Draws the photos of a form as square tiles, each with a button to remove it. The component holds
 * no state: the parent owns the list and learns of taps through onPress and onRemove. The tile
 * size is computed once, when the module loads, and is shared by the photos and the add tile.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { PhotoTile } from '@/common/media';
import { Picture, QKColors, QKWHs, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import { MOST_PHOTOS, type Photo } from './feedback';

/**
 * Three tiles and the two gaps between them must fit in one row. Rounding down matters: with a
 * window of 390 and a gap of 8, 337 / 3 gives 112, and 3 * 112 + 16 = 352 fits into the 353
 * available. With 113 it would be 355, and the third tile would wrap.
 */
const side = Math.floor((QKWHs.width_window - 26 - 11 - 2 * space.s) / 3);

/**
 * The URLs must differ, since they are the React keys. With 8 photos the add tile takes the ninth
 * place; once MOST_PHOTOS is reached, it disappears.
 */
interface Props {
  photos: Photo[];
  /** With the place of the tapped photo; without one to add a further photo. */
  onPress: (tapped?: number) => void;
  /**
   * Gets the photo itself, not its place as onPress does.
   */
  onRemove: (photo: Photo) => void;
}

/** The photos of a form, three in a row, and a tile to add one more. */
export const PhotoGrid = ({ photos, onPress, onRemove }: Props) => (
  <View style={styles.grid}>
    {photos.map((photo, index) => (
      <View key={photo.url}>
        <PhotoTile photo={photo} size={side} onPress={() => onPress(index)} />
        <Pressable
          role="button"
          aria-label={QKI18n.get('删除')}
          hitSlop={8}
          onPress={() => onRemove(photo)}
          style={({ pressed }) => [styles.remove, pressed && styles.pressed]}
        >
          <Picture name="icons.close" size={12} style={styles.cross} />
        </Pressable>
      </View>
    ))}
    {photos.length < MOST_PHOTOS && (
      <Pressable
        role="button"
        aria-label={QKI18n.get('添加图片')}
        onPress={() => onPress()}
        style={({ pressed }) => [styles.add, pressed && styles.pressed]}
      >
        <Picture name="icons.add" size={28} style={styles.plus} />
      </Pressable>
    )}
  </View>
);

/**
 * The gap and the left margin of the grid are also part of the calculation of side, so they have
 * to change together.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s, marginLeft: 11 },
  remove: {
    position: 'absolute',
    top: 4,
    right: 4,
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    backgroundColor: tone.mask,
  },
  cross: { tintColor: QKColors.lightText },
  add: {
    width: side,
    height: side,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: QKColors.disableButton,
    backgroundColor: tone.field,
  },
  plus: { tintColor: tone.placeholder },
  pressed: { opacity: 0.6 },
});
