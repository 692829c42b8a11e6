import { StyleSheet, Text } from 'react-native';
import { RenderCopyTelButton } from '@/common/controls';
import { tone } from '@/common/theme';

/** A phone number within a text. By default a press offers to call or to copy it. */
export const PhoneLink = ({ number, onPress }: { number: string; onPress?: () => void }) => (
  <Text role="link" style={styles.link} onPress={onPress ?? (() => RenderCopyTelButton(number))}>
    {number}
  </Text>
);

const styles = StyleSheet.create({ link: { color: tone.link } });
