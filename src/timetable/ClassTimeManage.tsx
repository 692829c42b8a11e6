/*
 * Loads all time slots as one list and splits it by kind into two cards. The plus of a card puts
 * its kind into `addingTo`, which opens the wheels; their answer goes to `add`, which checks the
 * times, closes the sheet, saves, and adds the row to the loaded list. `remove` asks first, then
 * deletes and takes the row out in the same way. If a request gets no answer, it is unknown
 * whether the server carried it out, so both reload the list instead of changing it.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Card, Page, Tap } from '@/common/controls';
import { isSure, Overlay, send, Toast } from '@/common/dialog';
import { WheelSheet } from '@/common/form/WheelSheet';
import { useSingleFlight } from '@/common/hooks';
import { FailedFooter, usePagedList } from '@/common/list';
import { Picture, QKColors, space, tone } from '@/common/theme';
import { delTimeDuration, saveTimeDuration, type TimeDuration, timeDurationList } from '@/core/actions/teachClass';
import { call } from '@/core/operation';
import { QKI18n } from '@/core/text';
import { getTimeDuration5Cols } from '@/core/utils/timePickers';
import { CAMPUS, KINDERGARTEN, slotsOf } from './timeSlots';

const sections = [
  { kind: CAMPUS, title: '校区上课时间' },
  { kind: KINDERGARTEN, title: '幼儿园上课时间' },
];
const columns = getTimeDuration5Cols();
/**
 * One value for each wheel: 0 and 1 are the start, 3 and 4 the end. The sign at 2 is a wheel too,
 * so `add` has to skip it.
 */
const MORNING = ['08', '00', '~', '09', '00'];

/** The times of day at which lessons can be held. */
export function ClassTimeManage() {
  // The request takes no page number, so its one answer has to stand for the whole list; hence the
  // infinite page size.
  const slots = usePagedList<TimeDuration>({
    load: () => call(timeDurationList(), QKI18n.get('loginFailed')),
    pageSize: Number.POSITIVE_INFINITY,
    keyOf: ({ TimeId }) => TimeId,
  });
  // The kind that a new slot will get, and at the same time whether the sheet is open. It is
  // compared with `undefined` below, so that a kind of 0 would open the sheet too.
  const [addingTo, setAddingTo] = useState<number>();
  // Kept after a failed save, so that the user can correct the times.
  const [wheels, setWheels] = useState(MORNING);

  const [add] = useSingleFlight(async (timeType: number, chosen: string[]) => {
    const timeStart = `${chosen[0]}:${chosen[1]}`;
    const timeEnd = `${chosen[3]}:${chosen[4]}`;
    // Times are compared as text, which is right only while hours and minutes have two digits:
    // '08:00' < '10:00', but '8:00' > '10:00'. Equal times are refused, and so is a slot past
    // midnight such as 23:00 to 01:00. The sheet is still open here, so the user can turn the
    // wheels on.
    if (timeStart >= timeEnd) return Toast.info('时间段选择有误，结束时间小于开始时间');
    setAddingTo(undefined);
    const reply = await send(saveTimeDuration({ timeType, timeStart, timeEnd }), { failed: 'loginFailed' });
    setWheels(reply.ok ? MORNING : chosen);
    // If the list had failed to load, adding to it would show the new slot as if it were the only
    // one.
    if (reply.unanswered || (reply.ok && slots.state === 'failed')) return void slots.reload();
    // The id comes from the answer, because the row's key and a later deletion need it.
    const slot = { TimeId: reply.data?.timeId, TimeStart: timeStart, TimeEnd: timeEnd, TimeType: timeType };
    if (reply.ok) slots.change((rows) => [...rows, slot]);
  });

  const [remove] = useSingleFlight(async (slot: TimeDuration) => {
    const question = { title: '是否删除此时间段?', message: '点击确认删除此时间段!否则点击取消！', destructive: true };
    if (!(await isSure(question))) return;
    const { ok, unanswered } = await send(delTimeDuration(slot.TimeId), { failed: 'loginFailed' });
    if (ok) slots.change((rows) => rows.filter((other) => other !== slot));
    if (unanswered) void slots.reload();
  });

  // Shown in each card that has no rows, so one kind can show the hint while the other shows its
  // slots.
  const nothing =
    slots.state === 'failed' ? (
      <FailedFooter text="加载失败，点击重新加载" onPress={slots.retry} />
    ) : (
      <Text style={styles.none}>{slots.state === 'loading' ? QKI18n.get('Loading') : '您还未设置上课时间喔～'}</Text>
    );

  return (
    <Page scroll>
      {sections.map(({ kind, title }) => {
        const rows = slotsOf(slots.rows, kind);
        const button = (
          <Tap aria-label={`添加${title}`} hitSlop={12} onPress={() => setAddingTo(kind)}>
            <Picture name="icons.add" size={22} style={styles.add} />
          </Tap>
        );
        return (
          <Card key={kind} title={title} right={button}>
            <View>
              {rows.map((slot) => (
                <View key={slot.TimeId} style={styles.row}>
                  <Text style={styles.time}>{`${slot.TimeStart}~${slot.TimeEnd}`}</Text>
                  <Tap aria-label={`删除 ${slot.TimeStart}~${slot.TimeEnd}`} hitSlop={12} onPress={() => remove(slot)}>
                    <Picture name="icons.remove" size={20} style={styles.remove} />
                  </Tap>
                </View>
              ))}
              {rows.length === 0 && nothing}
            </View>
          </Card>
        );
      })}
      {addingTo !== undefined && (
        <Overlay label="上课时间段" onClose={() => setAddingTo(undefined)}>
          <WheelSheet
            title="上课时间段"
            data={columns}
            value={wheels}
            onAnswer={(chosen) =>
              chosen
                ? add(
                    addingTo,
                    chosen.map(({ value }) => String(value)),
                  )
                : setAddingTo(undefined)
            }
          />
        </Overlay>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: QKColors.splitlineColor,
  },
  time: { fontSize: 16, color: QKColors.default_color, fontVariant: ['tabular-nums'] },
  add: { tintColor: tone.brand },
  remove: { tintColor: tone.placeholder },
  none: { paddingVertical: space.l, fontSize: 14, color: tone.placeholder, textAlign: 'center' },
});
