/*
 * Shows a label above its value and works out from the props whether the value can be tapped. The
 * press handler chosen here also sets the link colour and role, so the value looks like a link
 * just when a tap does something.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { QKColors, tone } from '@/common/theme';
import { onCallMe } from './phone';

interface Props {
  label: string;
  value?: string | number | null;
  placeholder?: string;
  required?: boolean;
  /** Wraps a long value instead of cutting it after one line. */
  multine?: boolean;
  /** With `multine`: a tap on a phone number dials it. */
  isPhone?: boolean;
  /** Makes the value a link. */
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  labelstyle?: StyleProp<TextStyle>;
  textstyle?: StyleProp<TextStyle>;
}

/** A label and its value, on detail pages. */
export function LabelValueField({ label, value, placeholder, required, multine, isPhone, onPress, ...look }: Props) {
  // `??` catches null and undefined, `||` catches empty text: 0 shows as "0", while '' falls back
  // to the placeholder and then to 暂无.
  const text = String(value ?? '') || placeholder || '暂无';
  // Exactly eleven digits: a number with spaces or a dash isn't dialled and keeps the ordinary
  // `onPress`.
  const dials = multine && isPhone && /^\d{11}$/.test(String(value ?? ''));
  // Dialling takes precedence over `onPress`. Without a value there is no press, so a placeholder
  // never becomes a link.
  const press = dials ? () => onCallMe(`tel:${value}`) : value ? onPress : undefined;
  return (
    <View style={[styles.field, look.containerStyle]}>
      <Text style={[styles.label, look.labelstyle]} numberOfLines={1}>
        {required && <Text style={styles.star}>* </Text>}
        {label}
      </Text>
      <Text
        style={[styles.value, !String(value ?? '') && styles.none, look.textstyle, press && styles.link]}
        numberOfLines={multine ? undefined : 1}
        role={press && 'link'}
        onPress={press}
      >
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  field: { paddingVertical: 10, gap: 4, borderBottomWidth: 0.7, borderBottomColor: QKColors.splitlineColor },
  label: { fontSize: 13, lineHeight: 18, color: tone.placeholder },
  star: { color: tone.danger },
  value: { fontSize: 16, lineHeight: 22, color: QKColors.default_color },
  none: { color: tone.placeholder },
  link: { color: tone.link },
});
