import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Picture, type PictureName, QKColors, space, tone } from '@/common/theme';
import { Tap } from './Tap';

interface Props {
  text: string;
  /** Shown on the right, in grey. */
  value?: string | null;
  icon?: PictureName;
  /** Cuts a long text with "…" instead of wrapping it. */
  oneLine?: boolean;
  /** By default shown if the row can be pressed. */
  arrow?: boolean;
  /** Replaces the value. */
  children?: ReactNode;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A row of a menu or of settings: a title, the present value, and an arrow if it leads somewhere. */
export const ArrowRow = ({ text, value, icon, onPress, arrow = Boolean(onPress), oneLine, children, style }: Props) => (
  <Tap row role={onPress ? 'button' : undefined} disabled={!onPress} onPress={onPress} style={[styles.row, style]}>
    {icon && <Picture name={icon} size={22} />}
    <Text style={[styles.text, !children && !value && styles.alone]} numberOfLines={oneLine ? 1 : undefined}>
      {text}
    </Text>
    {(!!children || !!value) && (
      <View style={styles.right}>
        {children ?? (
          <Text style={styles.value} numberOfLines={2}>
            {value}
          </Text>
        )}
      </View>
    )}
    {arrow && <Picture name="icons.extra" size={14} />}
  </Tap>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: 50,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    backgroundColor: QKColors.whiteBackground,
  },
  text: { flexShrink: 1, fontSize: 15, lineHeight: 21, color: QKColors.default_color },
  alone: { flexGrow: 1 },
  right: { flexGrow: 1, flexShrink: 1, minWidth: '30%', alignItems: 'flex-end' },
  value: { fontSize: 14, lineHeight: 20, color: tone.placeholder, textAlign: 'right' },
});
