import { ScrollView } from 'react-native';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { look } from '../parts/look';
import { ScheduleCard } from './ScheduleCard';

/** One person's schedules of a day or an hour. After a change it closes: the month view loads them anew. */
export function CalendarItems({ navigation, params: { items, title, reload } }: ScreenProps<'CalendarItems'>) {
  useHeader({ title });
  const changed = () => {
    navigation.goBack();
    reload?.();
  };
  return (
    <ScrollView contentContainerStyle={look.cards}>
      {items.map((item, index) => (
        <ScheduleCard
          key={item.Info_Id ?? index}
          schedule={item}
          onPress={() => navigation.navigate('CalendarDetail', { item, reload: changed })}
        />
      ))}
    </ScrollView>
  );
}
