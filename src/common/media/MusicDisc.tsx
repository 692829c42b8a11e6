import { Pressable, StyleSheet } from 'react-native';
import { Picture, QKColors, radius } from '@/common/theme';
import { Turning } from './Turning';

const ROUND_MS = 16_000;

/** A disc that turns while audio plays. A tap pauses it. */
export const MusicDisc = ({ startPause, size = 58 }: { startPause: () => void; size?: number }) => (
  <Pressable role="button" aria-label="暂停" hitSlop={8} onPress={startPause} style={styles.ground}>
    <Turning every={ROUND_MS}>
      <Picture name="icons.icon_video_rotate" size={size} />
    </Turning>
  </Pressable>
);

const styles = StyleSheet.create({
  // Makes the dark red disc visible on a dark cover.
  ground: { borderRadius: radius.round, backgroundColor: QKColors.blockBgColorLight },
});
