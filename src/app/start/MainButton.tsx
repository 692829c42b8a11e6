/*
 * Draws the wide main button of a form, with a spinner in place of the title while the form is
 * busy.
 */
import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import { Tap } from '@/common/controls/Tap';
import { QKColors, radius } from '@/common/theme';

interface Props {
  title: string;
  onPress: () => void;
  /** Shows a spinner. */
  busy?: boolean;
}

/**
 * `busy` changes the look but keeps `onPress`, so the caller has to ignore repeated presses, as
 * `useSingleFlight` does for the login. The label stays when the spinner replaces the text.
 */
export const MainButton = ({ title, onPress, busy }: Props) => (
  <Tap aria-label={title} aria-busy={busy} style={[styles.button, busy && styles.busy]} onPress={onPress}>
    {busy ? <ActivityIndicator color={QKColors.lightText} /> : <Text style={styles.text}>{title}</Text>}
  </Tap>
);

const styles = StyleSheet.create({
  button: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: QKColors.AppMainColor,
  },
  busy: { opacity: 0.85 },
  text: { color: QKColors.lightText, fontSize: 17, fontWeight: '500' },
});
