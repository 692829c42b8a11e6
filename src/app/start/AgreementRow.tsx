/*
 * Draws the consent row without keeping any state: the parent owns `checked` and must pass the new
 * value back after `onChange`, or the tick doesn't move. The links are siblings of the checkbox,
 * not children, so opening a document doesn't change the consent.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Picture, QKColors, space, tone } from '@/common/theme';

interface Props {
  checked: boolean;
  /**
   * Receives the wanted value, not the current one: a tap while `checked` is false passes true.
   */
  onChange: (checked: boolean) => void;
  onOpen: (page: 'policy' | 'agreement') => void;
}

/** The checkbox "I have read and agree", with links to both documents. */
export const AgreementRow = ({ checked, onChange, onOpen }: Props) => (
  <View style={styles.row}>
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-label="我已阅读并同意隐私协议和用户协议"
      style={styles.tick}
      onPress={() => onChange(!checked)}
    >
      <View style={[styles.box, checked && styles.checked]}>
        {checked && <Picture name="icons.check_white" size={14} style={styles.mark} />}
      </View>
      <Text style={styles.text}>我已阅读并同意</Text>
    </Pressable>
    <Text role="link" style={[styles.text, styles.link]} onPress={() => onOpen('policy')}>
      隐私协议
    </Text>
    <Text style={styles.text}>和</Text>
    <Text role="link" style={[styles.text, styles.link]} onPress={() => onOpen('agreement')}>
      用户协议
    </Text>
  </View>
);

/**
 * The line height of 44 in `text` matches the minimum height of `tick`, which makes the links as
 * tall to tap as the checkbox.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: space.s },
  tick: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  box: {
    width: 18,
    height: 18,
    marginRight: space.s,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: QKColors.inactiveText,
    borderRadius: 9,
  },
  checked: { borderColor: tone.brand, backgroundColor: tone.brand },
  mark: { tintColor: QKColors.lightText },
  text: { fontSize: 13, lineHeight: 44, color: QKColors.default },
  link: { color: tone.brand, paddingHorizontal: 2 },
});
