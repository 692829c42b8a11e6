/*
 * Shows a short text as a small coloured label, cut after one line. The caller picks a look by
 * name, which gives both colours; its own `style` comes last and can override them.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { QKColors, radius, tone } from '@/common/theme';

/**
 * Text colour first, then background. The keys are also the allowed values of `look`, so a new
 * entry here is enough to add one.
 */
const looks = {
  brand: [tone.brand, tone.brandSoft],
  info: [tone.info, tone.infoSoft],
  success: [tone.success, tone.successSoft],
  warning: [tone.warning, tone.warningSoft],
  danger: [tone.danger, tone.dangerSoft],
  quiet: [QKColors.default, QKColors.bodybj],
} as const;

interface Props {
  text: string;
  look?: keyof typeof looks;
  style?: StyleProp<TextStyle>;
}

/** The status of a record in a word: "启用", "待审批". */
export function StatusTag({ text, look = 'quiet', style }: Props) {
  const [color, backgroundColor] = looks[look];
  return (
    <Text style={[styles.tag, { color, backgroundColor }, style]} numberOfLines={1}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  tag: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: radius.s,
    fontSize: 12,
    lineHeight: 17,
  },
});
