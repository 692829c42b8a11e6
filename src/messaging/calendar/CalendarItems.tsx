import { ScrollView } from 'react-native';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { look } from '../parts/look';
import { ScheduleCard } from './ScheduleCard';

/** One person's schedules in a day or an hour. Closes after a change, because the month view has to reload them. */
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
