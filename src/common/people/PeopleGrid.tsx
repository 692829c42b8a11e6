import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, CountBadge, Tap } from '@/common/controls';
import { QKColors, radius, space, tone } from '@/common/theme';

export interface Person {
  key: string;
  name?: string | null;
  picture?: string | null;
  /** A short text at the edge of the picture. */
  badge?: string;
  /** A number in the corner of the picture. */
  count?: number;
  chosen?: boolean;
}

interface Props<Shown extends Person> {
  people: Shown[];
  /** Absent: read-only. */
  onPress?: (person: Shown) => void;
  /** Further cells, such as `GridCell`s to add or remove somebody. */
  children?: ReactNode;
}

const PICTURE = 46;

/** A grid of people with picture and name, five per row. */
export const PeopleGrid = <Shown extends Person>({ people, onPress, children }: Props<Shown>) => (
  <View style={styles.grid}>
    {people.map((person) => (
      <GridCell
        key={person.key}
        chosen={person.chosen}
        badge={person.badge}
        name={person.name ?? ''}
        onPress={onPress && (() => onPress(person))}
      >
        <Avatar name={person.name} picture={person.picture} size={PICTURE} />
        <CountBadge count={person.count} style={styles.count} />
      </GridCell>
    ))}
    {children}
  </View>
);

interface CellProps {
  name: string;
  badge?: string;
  /** If given, the cell is a radio button. */
  chosen?: boolean;
  onPress?: () => void;
  children: ReactNode;
}

export const GridCell = ({ name, badge, chosen, onPress, children }: CellProps) => (
  <Tap
    row
    role={chosen === undefined ? onPress && 'button' : 'radio'}
    aria-checked={chosen}
    disabled={!onPress}
    style={[styles.cell, chosen && styles.chosen]}
    onPress={onPress}
  >
    <View style={styles.picture}>{children}</View>
    {!!badge && <Text style={styles.badge}>{badge}</Text>}
    <Text style={styles.name} numberOfLines={1}>
      {name}
    </Text>
  </Tap>
);

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: space.s },
  cell: { width: '20%', alignItems: 'center', paddingVertical: space.s, borderRadius: radius.m },
  chosen: { backgroundColor: tone.pressed },
  picture: { height: PICTURE, marginBottom: space.s, alignItems: 'center', justifyContent: 'center' },
  // Fits four characters on the narrowest phones.
  name: { maxWidth: '100%', fontSize: 12, lineHeight: 18, color: QKColors.default_color },
  count: { position: 'absolute', top: -4, right: -8 },
  // Over the lower edge of the picture, as wide as the cell allows.
  badge: {
    marginTop: -19,
    marginBottom: 1,
    overflow: 'hidden',
    paddingHorizontal: 3,
    borderRadius: radius.m,
    borderWidth: 1,
    borderColor: QKColors.whiteBackground,
    fontSize: 12,
    lineHeight: 16,
    textAlign: 'center',
    color: tone.brand,
    backgroundColor: tone.brandSoft,
  },
});
