import { Platform, type StyleProp, StyleSheet, Text, type TextInputProps, type TextStyle, View } from 'react-native';
import { QKColors, QKFontSizes, radius, space, tone } from '@/common/theme';
import { TypingInput } from './TypingInput';

interface Props
  extends Pick<TextInputProps, 'editable' | 'returnKeyType' | 'blurOnSubmit' | 'onFocus' | 'onBlur' | 'aria-label'> {
  value?: string;
  placeholder?: string;
  placeholderTextColor?: TextStyle['color'];
  onChangeText?: (text: string) => void;
  /** Absent: no limit and no counter. */
  maxLength?: number;
  /** False: no counter, since the screen shows its own. */
  counted?: boolean;
  style?: StyleProp<TextStyle>;
}

/** A multiline input with a counter, such as "12/200". */
export function CountedTextArea({ value = '', placeholder = '', onChangeText, maxLength, style, ...more }: Props) {
  const { counted = true, ...rest } = more;
  return (
    <View style={styles.area}>
      <TypingInput
        {...rest}
        multiline
        textAlignVertical="top"
        underlineColorAndroid="transparent"
        style={[styles.input, style]}
        value={value}
        placeholder={placeholder}
        placeholderTextColor={rest.placeholderTextColor ?? tone.placeholder}
        maxLength={maxLength}
        onChangeText={onChangeText}
      />
      {counted && maxLength !== undefined && (
        <Text style={styles.count}>
          {value.length}/{maxLength}
        </Text>
      )}
    </View>
  );
}

/** The border of a text area among other fields. */
export const areaFrame = {
  padding: space.m,
  borderWidth: 1,
  borderRadius: radius.m,
  borderColor: QKColors.splitlineColor,
} as const;

const styles = StyleSheet.create({
  area: { flex: 1 },
  input: {
    flex: 1,
    minHeight: 80,
    fontSize: QKFontSizes.normal,
    // On tablets, the letters are larger.
    lineHeight: Math.max(21, Math.round(QKFontSizes.normal * 1.5)),
    // Below 16 points, browsers on phones zoom in on the field.
    ...(Platform.OS === 'web' && ({ fontSize: 16, resize: 'none', outlineStyle: 'none' } as object)),
  },
  count: { marginTop: 4, fontSize: 12, color: tone.placeholder, textAlign: 'right' },
});
