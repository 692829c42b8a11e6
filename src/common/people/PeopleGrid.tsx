import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Avatar, CountBadge, Tap } from '@/common/controls';
import { QKColors, radius, space, tone } from '@/common/theme';

export interface Person {
  key: string;
  name?: string | null;
  picture?: string | null;
  /** A word on the picture's edge. */
  badge?: string;
  /** A number in the picture's corner. */
  count?: number;
  chosen?: boolean;
}

interface Props<Shown extends Person> {
  people: Shown[];
  /** Absent: the people are only looked at. */
  onPress?: (person: Shown) => void;
  /** Further cells after the people: `GridCell`s that add or remove somebody. */
  children?: ReactNode;
}

const PICTURE = 46;

/** People side by side, five to a row, each with picture and name. */
export const PeopleGrid = <Shown extends Person>({ people, onPress, children }: Props<Shown>) => (
  <View style={styles.grid}>
    {people.map((person) => (
      <GridCell
        key={person.key}
        chosen={person.chosen}
        name={person.name ?? ''}
        onPress={onPress && (() => onPress(person))}
      >
        <Avatar name={person.name} picture={person.picture} size={PICTURE} />
        <CountBadge count={person.count} style={styles.count} />
        {!!person.badge && (
          <Text style={styles.badge} numberOfLines={1}>
            {person.badge}
          </Text>
        )}
      </GridCell>
    ))}
    {children}
  </View>
);

interface CellProps {
  name: string;
  /** Given: the cell is one of several to choose from. */
  chosen?: boolean;
  onPress?: () => void;
  children: ReactNode;
}

export const GridCell = ({ name, chosen, onPress, children }: CellProps) => (
  <Tap
    row
    role={chosen === undefined ? onPress && 'button' : 'radio'}
    aria-checked={chosen}
    disabled={!onPress}
    style={[styles.cell, chosen && styles.chosen]}
    onPress={onPress}
  >
    <View style={styles.picture}>{children}</View>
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
  // Four characters fit on the narrowest phones.
  name: { maxWidth: '100%', fontSize: 12, lineHeight: 18, color: QKColors.default_color },
  count: { position: 'absolute', top: -4, right: -8 },
  badge: {
    position: 'absolute',
    bottom: -5,
    overflow: 'hidden',
    paddingHorizontal: 5,
    borderRadius: radius.round,
    borderWidth: 1,
    borderColor: QKColors.whiteBackground,
    fontSize: 10,
    lineHeight: 14,
    color: tone.brand,
    backgroundColor: tone.brandSoft,
  },
});
