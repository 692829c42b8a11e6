/*
 * Shows one schedule in full and lets its creator edit or delete it. The schedule comes from the
 * route parameters and is not loaded again here, so after a change the page closes and hands over
 * to the reload callback instead of refreshing itself.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Page, QKButton } from '@/common/controls';
import { actionSheet, send } from '@/common/dialog';
import { BarButton } from '@/common/header';
import { FINISHED, useSingleFlight } from '@/common/hooks';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { labelOfCode, scheduleType } from '@/core/utils/codes';
import { sameValue } from '@/core/utils/values';
import { look } from '../parts/look';
import { deleteSchedule } from './operations';
import { ScheduleEditor } from './ScheduleEditor';
import { SERIES_ENTRY, timeText, visibilities } from './schedules';

export function CalendarDetail({ navigation, params: { item, reload } }: ScreenProps<'CalendarDetail'>) {
  const [editing, setEditing] = useState(false);
  useHeader({
    headerRight: () => item.isCreator && <BarButton title="编辑" icon="icons.edit" onPress={() => setEditing(true)} />,
  });
  // Goes back before calling reload, because reload may go back too: CalendarItems passes a
  // callback that closes the list as well. The detail page then goes first, the list second, and
  // the month view reloads last.
  const changed = () => {
    navigation.goBack();
    reload?.();
  };
  const [remove] = useSingleFlight(async () => {
    const isOfSeries = sameValue(item.InfoCycle, SERIES_ENTRY);
    // The answer is the index of the option: 0 deletes this entry, 1 this and the later ones, 2
    // cancels. A schedule outside a series skips the question and counts as 0.
    const chosen = isOfSeries ? await actionSheet({ options: ['本条日程', '后续日程', '取消'] }) : 0;
    if (chosen === 2) return;
    const { ok, unanswered } = await send(deleteSchedule(item.Info_Id, chosen === 1), { done: '删除成功' });
    // Without a response only the month view shows whether it was deleted.
    if (!ok && !unanswered) return;
    changed();
    // Reached only once the page has been left; cancelling or a refused deletion returns nothing
    // and keeps it open.
    return FINISHED;
  });

  const facts = [
    ['类型：', labelOfCode(scheduleType, item.DateType) ?? ''],
    ['时间段：', timeText(item)],
    ['是否公开：', labelOfCode(visibilities, item.IsOpen) ?? ''],
    ['同步人员：', (item.OriginShareUser ?? []).map(({ label }) => label).join('，')],
  ];
  return (
    <Page scroll foot={item.isCreator && <QKButton caption="删除" look="danger" onPress={() => remove()} />}>
      <View style={look.card}>
        <Text style={look.title}>创建人：{item.Creater}</Text>
        <View style={look.rule} />
        {facts.map(([label, value]) => (
          <Text key={label} style={look.beside}>
            {label}
            <Text style={look.text}>{value}</Text>
          </Text>
        ))}
      </View>
      <View style={look.card}>
        <Text selectable style={look.text}>
          {item.Info_Content}
        </Text>
      </View>
      {editing && <ScheduleEditor schedule={item} onChanged={changed} onClose={() => setEditing(false)} />}
    </Page>
  );
}
