import { StyleSheet, Text } from 'react-native';
import { RenderCopyTelButton } from '@/common/controls';
import { tone } from '@/common/theme';

/** A number within a text. A tap asks whether to call or to copy it, unless `onPress` does something else. */
export const PhoneLink = ({ number, onPress }: { number: string; onPress?: () => void }) => (
  <Text role="link" style={styles.link} onPress={onPress ?? (() => RenderCopyTelButton(number))}>
    {number}
  </Text>
);

const styles = StyleSheet.create({ link: { color: tone.link } });
