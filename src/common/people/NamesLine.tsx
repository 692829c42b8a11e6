import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { space, tone } from '@/common/theme';

const FIRST = 10;
const LONG = 50;

/** Joins the names. If there are more than ten and that is longer than `limit` characters, only ten and "...". */
export function shortNames(names: readonly string[], limit: number, separator = ',') {
  const all = names.join(separator);
  return names.length > FIRST && all.length > limit ? `${names.slice(0, FIRST).join(separator)}...` : all;
}

interface Props {
  /** Shown before the names. Includes the colon. */
  label: string;
  names: readonly string[];
  separator?: string;
  style?: StyleProp<TextStyle>;
}

/** The recipients of something. A long list can be expanded. */
export function NamesLine({ label, names, separator = ',', style }: Props) {
  const [open, setOpen] = useState(false);
  const all = names.join(separator);
  const short = shortNames(names, LONG, separator);
  return (
    <View>
      <Text style={[styles.names, style]}>{label + (open ? all : short)}</Text>
      {short !== all && (
        <Pressable role="button" aria-expanded={open} hitSlop={10} style={styles.toggle} onPress={() => setOpen(!open)}>
          <Text style={[styles.names, styles.toggleText]}>{open ? '隐藏' : '展开'}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  names: { fontSize: 13, lineHeight: 20, color: tone.placeholder },
  toggle: { alignSelf: 'flex-end', paddingTop: space.xs },
  toggleText: { color: tone.brand },
});
