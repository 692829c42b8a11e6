import { StyleSheet, Text, View } from 'react-native';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { Tap } from '../controls/Tap';

export const PATH_BAR_HEIGHT = 44;

interface Props {
  name?: string;
  /** Absent at the top level. */
  onPress?: () => void;
}

/** Shows the name of the open folder, with a button that leads one level up. */
export function PathBar({ name, onPress }: Props) {
  const text = (
    <Text style={styles.name} numberOfLines={1}>
      当前目录：{name}
    </Text>
  );
  if (!onPress) return <View style={styles.bar}>{text}</View>;
  return (
    <Tap row aria-label="返回上一级" style={styles.bar} onPress={onPress}>
      <Picture name="icons.android_return" size={18} style={styles.arrow} />
      {text}
    </Tap>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: PATH_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.m,
    backgroundColor: tone.field,
  },
  arrow: { tintColor: tone.brand },
  name: { flex: 1, fontSize: 14, color: QKColors.default },
});
