import { StyleSheet, Text } from 'react-native';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { Tap } from '../controls/Tap';

/** Names the folder that a list shows, and leads one level up. */
export const PathBar = ({ name, onPress }: { name?: string; onPress: () => void }) => (
  <Tap row aria-label="返回上一级" style={styles.bar} onPress={onPress}>
    <Picture name="icons.android_return" size={18} style={styles.arrow} />
    <Text style={styles.name} numberOfLines={1}>
      当前目录：{name}
    </Text>
  </Tap>
);

const styles = StyleSheet.create({
  bar: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    backgroundColor: tone.field,
  },
  arrow: { tintColor: tone.brand },
  name: { flex: 1, fontSize: 14, color: QKColors.default },
});
