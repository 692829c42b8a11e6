import { type ReactNode, use } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Picture, type PictureName, QKColors, tone } from '@/common/theme';
import { FieldState } from './fieldState';

interface FrameProps {
  title?: ReactNode;
  required?: boolean;
  /** An error, in red below the control. */
  message?: string;
  /** A hint, in grey below the control. Hidden while there is a `message`. */
  hint?: string;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The frame of every form field: a star if it is required, the title, the control, and an error or hint. */
export const FieldFrame = ({ title, required, message, hint, style, children }: FrameProps) => (
  <View style={[styles.frame, style]}>
    <Text style={styles.star} aria-hidden={!required} aria-label={required ? '必填' : undefined}>
      {required ? '*' : ' '}
    </Text>
    <View style={styles.body}>
      {!!title && <Text style={styles.title}>{title}</Text>}
      <FieldState value={{ title: typeof title === 'string' ? title : undefined, required, message }}>
        {children}
      </FieldState>
      {(!!message || !!hint) && (
        <Text style={[styles.hint, !!message && styles.message]} role={message ? 'alert' : undefined}>
          {message || hint}
        </Text>
      )}
    </View>
  </View>
);

interface LineProps {
  /** For screen readers. By default, the title of the frame. */
  name?: string;
  text: string;
  isPlaceholder: boolean;
  disabled?: boolean;
  color?: TextStyle['color'];
  /** Shown on the right unless `disabled`. False: no icon. */
  icon?: PictureName | false;
  iconColor?: TextStyle['color'];
  style?: StyleProp<ViewStyle>;
  /** Absent: the line can't be pressed. */
  onPress?: () => void;
}

/** The line that opens a picker: the chosen value or a placeholder, and an arrow. */
export const ValueLine = ({
  name,
  text,
  isPlaceholder,
  disabled,
  color,
  icon,
  iconColor,
  style,
  onPress,
}: LineProps) => {
  const { title, required, message } = use(FieldState);
  const label = name ?? title;
  // Many placeholders only repeat the title.
  const said = isPlaceholder && (!text || text === label) ? '未选择' : text;
  return (
    <Pressable
      role="button"
      aria-label={[label, isPlaceholder && required && '必填', said].filter(Boolean).join(' ')}
      accessibilityHint={message}
      disabled={!onPress}
      hitSlop={{ top: 14, bottom: 4 }}
      onPress={onPress}
      style={({ pressed }) => [styles.line, pressed && styles.pressed, style]}
    >
      <Text
        style={[styles.value, isPlaceholder && styles.placeholder, !!color && { color }, disabled && styles.disabled]}
        numberOfLines={disabled ? undefined : 2}
      >
        {text}
      </Text>
      {!disabled && icon !== false && (
        <Picture name={icon ?? 'icons.extra'} size={14} style={iconColor ? { tintColor: iconColor } : undefined} />
      )}
    </Pressable>
  );
};

export const fieldLine = { borderBottomWidth: 0.7, borderBottomColor: QKColors.splitlineColor } as const;

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', paddingTop: 10 },
  star: { width: 11, marginTop: -1, fontSize: 15, color: tone.danger },
  body: { flex: 1, minWidth: 0 },
  title: { fontSize: 13, lineHeight: 18, color: QKColors.default },
  hint: { marginTop: 4, fontSize: 12, lineHeight: 16, color: tone.placeholder },
  message: { color: tone.danger },
  line: { ...fieldLine, flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 40 },
  pressed: { backgroundColor: tone.pressed },
  // No padding: a browser would show the top of the line after the last one in it.
  value: { flex: 1, marginVertical: 8, fontSize: 16, lineHeight: 22, color: QKColors.darkText },
  placeholder: { color: tone.placeholder },
  disabled: { color: QKColors.textColor99 },
});
