/*
 * Holds the three bodies of the day view: one's own schedules as cards, a grid of people with
 * their counts, and people listed by hour. All of them draw from a DayView prepared elsewhere and
 * load nothing themselves. A tap leads to the detail page or to one person's list, and reload
 * travels along as a route parameter so that a change made there can refresh the calendar.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { anytime, Tap } from '@/common/controls';
import { useNavigation } from '@/common/navigation';
import { PeopleGrid } from '@/common/people';
import { radius, space, tone } from '@/common/theme';
import { look } from '../parts/look';
import { ScheduleCard } from './ScheduleCard';
import { type DayView, type Schedule, type Sharer, schedulesOf } from './schedules';

interface Props {
  view: DayView;
  reload: () => void;
}

const NOTHING = '当前时间没有日程';

/**
 * Shared by the people grid and the hour list. The returned function narrows the given schedules
 * to one person, so the caller decides the span: a whole day or a single hour.
 */
function useOpenList(reload: () => void) {
  const navigation = useNavigation();
  return (schedules: Schedule[], person: Sharer) =>
    navigation.navigate('CalendarItems', {
      items: schedulesOf(schedules, person),
      title: `${person.label}的日程`,
      reload,
    });
}

export function OwnDay({ view: { schedules }, reload }: Props) {
  const navigation = useNavigation();
  // The detail page offers editing and deleting to the creator alone. Entries by others can only
  // be read there, and their handler goes through anytime.
  const opener = (item: Schedule) => {
    const open = () => navigation.navigate('CalendarDetail', { item, reload });
    return item.isCreator ? open : anytime(open);
  };
  return (
    <ScrollView contentContainerStyle={look.cards}>
      {schedules.map((item, index) => (
        <ScheduleCard key={item.Info_Id ?? index} schedule={item} onPress={opener(item)} />
      ))}
      {schedules.length === 0 && <Text style={look.hint}>{NOTHING}</Text>}
    </ScrollView>
  );
}

/**
 * Both hooks run before the early return for an empty list, because React needs the same hooks in
 * the same order on every render.
 */
export function PeopleOfDay({ view: { schedules, allUsers }, reload }: Props) {
  const openList = useOpenList(reload);
  const [currUserId, setCurrUserId] = useState('');
  if (allUsers.length === 0) return <Text style={look.hint}>未查询到相关人员日程</Text>;
  const cells = allUsers.map((person) => ({
    person,
    key: person.value,
    name: person.label,
    picture: person.icon,
    count: schedulesOf(schedules, person).length,
    chosen: person.value === currUserId,
  }));
  return (
    <ScrollView contentContainerStyle={look.cards}>
      <View style={[look.card, styles.people]}>
        <PeopleGrid
          people={cells}
          onPress={(cell) => {
            // The value of cell.chosen dates from the render before the tap. The first tap marks a
            // person and opens the list; a second tap on the same person only clears the mark, and
            // a third opens the list again.
            setCurrUserId(cell.chosen ? '' : cell.key);
            if (!cell.chosen) openList(schedules, cell.person);
          }}
        />
      </View>
    </ScrollView>
  );
}

export function HoursOfDay({ view: { hourCalcList }, reload }: Props) {
  const openList = useOpenList(reload);
  // Hour and person are kept together because one person can appear in several hours. With
  // schedules at 9 and 10, a tap at 9 must not highlight the name at 10 as well.
  const [{ currHour, currItemUserId }, setChosen] = useState<{ currHour?: number; currItemUserId?: string }>({});
  return (
    <ScrollView contentContainerStyle={look.cards}>
      {hourCalcList.map(({ hour, schedules, people }) => (
        <View key={hour} style={[look.card, styles.hour]}>
          <Text style={[look.beside, styles.time]}>{`${hour}:00`}</Text>
          <View style={styles.names}>
            {people.map((person) => {
              const isChosen = hour === currHour && person.value === currItemUserId;
              const open = () => {
                setChosen({ currHour: hour, currItemUserId: person.value });
                // Passes the schedules of this hour, so the list leaves out the person's others.
                // Unlike in the people grid, tapping a marked name opens the list again.
                openList(schedules, person);
              };
              return (
                <Tap key={person.value} hitSlop={4} style={[styles.name, isChosen && styles.chosen]} onPress={open}>
                  <Text style={isChosen ? look.action : look.beside} numberOfLines={1}>
                    {person.label}
                  </Text>
                </Tap>
              );
            })}
          </View>
        </View>
      ))}
      {hourCalcList.length === 0 && <Text style={look.hint}>{NOTHING}</Text>}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  people: { padding: space.s },
  hour: { flexDirection: 'row', paddingVertical: space.s },
  time: { width: 44, paddingVertical: 6 },
  names: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  name: {
    maxWidth: '100%',
    paddingHorizontal: space.m,
    paddingVertical: 6,
    borderRadius: radius.round,
    backgroundColor: tone.field,
  },
  chosen: { backgroundColor: tone.brandSoft },
});
