/*
 * Lets the user tick missed lessons in a full-screen overlay. The ticks are kept locally, starting
 * from the choice passed in, and reach the caller only through OK. The cancel button and closing
 * the overlay both drop them by calling viewCallback. The caller has to remove the picker itself,
 * as nothing here hides it.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Checkbox, Page } from '@/common/controls';
import { Overlay } from '@/common/dialog';
import { NoOptions } from '@/common/form/NoOptions';
import { BarButton, ScreenBar } from '@/common/header';
import { useChosen } from '@/common/people';
import { QKColors, space, tone } from '@/common/theme';
import { QKI18n } from '@/core/text';
import type { MissedLesson } from './operations';

interface Props {
  /**
   * The schedule_id of each lesson is both its React key and the value that is ticked, so it must
   * be unique.
   */
  data_list: MissedLesson[];
  emptyText: string;
  /**
   * The choice to start with.
   */
  scheduleIds: string[];
  /**
   * Receives the complete new choice, which replaces the previous one.
   */
  callback: (scheduleIds: string[]) => void;
  /** Called when the user cancels: the previous choice stays. */
  viewCallback: () => void;
}

/**
 * A lesson with number 5 ends in "第5次课", and one without a number in "第-次课". Other undefined parts
 * become empty strings, but their separators stay.
 */
const labelOf = ({
  weekStr = '',
  BeginDateStr = '',
  BeginTimeStr = '',
  EndTimeStr = '',
  TeachScheduleNo,
}: MissedLesson) => `${weekStr} / ${BeginDateStr} ${BeginTimeStr}-${EndTimeStr} / 第${TeachScheduleNo ?? '-'}次课`;

export function MakeUpLessonPicker({ data_list, emptyText, scheduleIds, callback, viewCallback }: Props) {
  const { chosen: ticked, toggle } = useChosen(scheduleIds);
  // The bar is built here because its OK button needs the current ticks.
  const bar = (
    <ScreenBar
      title="选择补课课次"
      left={<BarButton title={QKI18n.get('Cancel')} onPress={viewCallback} />}
      right={<BarButton title={QKI18n.get('OK')} onPress={() => callback(ticked)} />}
    />
  );
  return (
    <Overlay from="full" label="选择补课课次" onClose={viewCallback}>
      <Page white bar={bar}>
        <Text style={styles.band}>星期 / 请假/缺勤时间 / 上课课次</Text>
        <ScrollView>
          {data_list.map((lesson) => (
            <View key={lesson.schedule_id} style={styles.row}>
              <Checkbox
                round
                label={labelOf(lesson)}
                checked={ticked.includes(lesson.schedule_id)}
                onChange={() => toggle(lesson.schedule_id)}
              />
            </View>
          ))}
          {!data_list.length && <NoOptions list={data_list} text={emptyText} />}
        </ScrollView>
      </Page>
    </Overlay>
  );
}

/**
 * The lineHeight of 28 sets the height of the caption band, which has no vertical padding.
 */
const styles = StyleSheet.create({
  band: {
    paddingHorizontal: space.l,
    fontSize: 12,
    lineHeight: 28,
    color: tone.placeholder,
    backgroundColor: QKColors.bodybj,
  },
  row: { padding: space.l, borderBottomWidth: StyleSheet.hairlineWidth, borderColor: QKColors.splitlineColor },
});
