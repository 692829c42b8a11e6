import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar } from '@/common/controls';
import { QKColors, radius, space, tone } from '@/common/theme';
import { Phone } from './cardParts';

interface Props {
  name?: string;
  /** Shown after the name. */
  beside?: string;
  picture?: string;
  /** Shown between name and number. */
  line?: ReactNode;
  phone?: string;
  /** `PillButton`s. */
  children: ReactNode;
}

/** A person with buttons for their payments. */
export const PersonLine = ({ name, beside, picture, line, phone, children }: Props) => (
  <View style={styles.row}>
    <Avatar name={name} picture={picture} size={40} color={tone.person} />
    <View style={styles.words}>
      <Text style={styles.name} numberOfLines={2}>
        {name}
        {!!beside && <Text style={styles.beside}>{` | ${beside}`}</Text>}
      </Text>
      <View style={styles.lower}>
        <View style={styles.facts}>
          {line}
          <Phone number={phone} />
        </View>
        <View style={styles.buttons}>{children}</View>
      </View>
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    marginHorizontal: space.m,
    marginTop: space.m,
    padding: space.m,
    borderRadius: radius.m,
    backgroundColor: QKColors.whiteBackground,
  },
  words: { flex: 1 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '600', color: QKColors.default_color },
  beside: { fontSize: 14, fontWeight: '400', color: QKColors.default },
  // Where the line is too short, as with large letters, the buttons move below the number.
  lower: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.s, marginTop: 2 },
  facts: { flexShrink: 1 },
  // Far enough apart that nobody who wants to take a payment deletes the person.
  buttons: { flexDirection: 'row', gap: 20, marginLeft: 'auto' },
});
