import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, TapTitle } from '@/common/controls';
import { QKColors, space, tone } from '@/common/theme';

interface Props {
  name: string;
  picture?: string;
  department?: string;
  mobile?: ReactNode;
  /** Shown at the right end. */
  children?: ReactNode;
  /** The row lies in a `Tap` that `holdsButtons`. */
  isButton?: boolean;
}

export const PersonRow = ({ name, picture, department, mobile, children, isButton = false }: Props) => (
  <View style={styles.row}>
    <Avatar name={name} picture={picture} size={50} color={tone.person} />
    <View style={styles.texts}>
      <TapTitle isButton={isButton} style={styles.line}>
        <Text style={styles.name} numberOfLines={1}>
          {name}
        </Text>
        <Text style={styles.department} numberOfLines={1}>
          {department}
        </Text>
      </TapTitle>
      {!!mobile && <Text style={styles.mobile}>{mobile}</Text>}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 70,
    paddingVertical: 10,
    paddingHorizontal: 13,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
  },
  texts: { flex: 1, gap: space.xs },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: space.s },
  // A long name and a long department share the line.
  name: { flexShrink: 1, maxWidth: '70%', fontSize: 16, color: QKColors.default_color },
  department: { flex: 1, fontSize: 13, color: tone.placeholder },
  mobile: { fontSize: 13, color: tone.placeholder },
});
