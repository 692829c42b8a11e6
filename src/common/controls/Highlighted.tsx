import { StyleSheet, Text } from 'react-native';
import { tone } from '@/common/theme';

/** For use in a `Text`: highlights the first match of `sought`. */
export function Highlighted({ text = '', sought }: { text?: string; sought?: string }) {
  const at = sought ? text.indexOf(sought) : -1;
  if (!sought || at < 0) return text;
  return (
    <>
      {text.slice(0, at)}
      <Text style={styles.found}>{sought}</Text>
      {text.slice(at + sought.length)}
    </>
  );
}

const styles = StyleSheet.create({ found: { color: tone.brand, fontWeight: '600' } });
