/*
 * Places a 44-point button in a top corner of its parent, 4 points below the safe area: with an
 * inset of 47, `top` becomes 51.
 */
import { Pressable, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Picture, type PictureName, QKColors } from '@/common/theme';
import { QKI18n } from '@/core/text';

interface Props {
  picture: PictureName;
  /**
   * Isn't drawn: its translation is what a screen reader announces for the picture.
   */
  label: string;
  /**
   * Serves as the style key itself: "right" gives `right: 4`.
   */
  side: 'left' | 'right';
  onPress: () => void;
}

/** A white button in the corner of a full-screen picture. */
export const CornerButton = ({ picture, label, side, onPress }: Props) => (
  <Pressable
    role="button"
    aria-label={QKI18n.get(label)}
    onPress={onPress}
    style={[styles.button, { [side]: 4, top: useSafeAreaInsets().top + 4 }]}
  >
    <Picture name={picture} size={22} style={styles.picture} />
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { tintColor: QKColors.lightText },
});
