/*
 * Draws a round white button with a cross that calls `onPress` and leaves the closing to its
 * parent.
 */
import { StyleSheet } from 'react-native';
import { Picture, QKColors, radius } from '@/common/theme';
import { Tap } from './Tap';

/** The close button of a picture on a dimmed background. */
export const CloseDisc = ({ onPress }: { onPress: () => void }) => (
  <Tap aria-label="关闭" style={styles.disc} onPress={onPress}>
    <Picture name="icons.close" size={20} />
  </Tap>
);

/**
 * The 20-point icon is centred, which leaves 12 points around it that also take the tap.
 */
const styles = StyleSheet.create({
  disc: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: QKColors.whiteBackground,
  },
});
