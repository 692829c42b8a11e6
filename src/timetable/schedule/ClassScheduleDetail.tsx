/*
 * Shows the facts of one lesson on two screens that share the same fact list. The second one also
 * offers editing while the lesson lies ahead: the header button mounts the edit form with the
 * option lists from the parameters. After a change it notifies the screen that opened it and goes
 * back, so it doesn't have to refresh its own row.
 */
import { useState } from 'react';
import { Page, StaleGuard } from '@/common/controls';
import { BarButton } from '@/common/header';
import { useFollowedRow } from '@/common/list';
import { type ScreenProps, useHeader } from '@/common/navigation';
import { Facts } from '@/common/record/Facts';
import { QKI18n } from '@/core/text';
import { serverDate } from '@/core/utils/dates';
import { ScheduleEditForm } from './ScheduleEditForm';
import type { ScheduleRow } from './scheduleRows';

const LessonFacts = ({ row, course }: { row: ScheduleRow; course?: string }) => (
  <Facts
    facts={[
      ['班级', row.class_name],
      ['所在教室', row.room_name],
      ['主讲教师', row.teacher_name],
      ['上课日期', row.BeginDateStr && `${row.BeginDateStr} (${row.weekStr ?? ''})`],
      ['上课时间', row.BeginTimeStr && `${row.BeginTimeStr} ~ ${row.EndTimeStr ?? ''}`],
      ['所在校区', row.school_name],
      ['课程', course],
      ['学期', row.quarter_name],
    ]}
  />
);

/** One lesson, to read only. */
export const ClassTimeDetail = ({ params: { dataModel } }: ScreenProps<'ClassTimeDetail'>) => (
  <Page scroll>
    <LessonFacts row={dataModel} course={dataModel.level_name} />
  </Page>
);

/** One lesson; until it begins it can be moved or deleted. */
export function ClassScheduleDetail({ navigation, params }: ScreenProps<'classScheduleDetail'>) {
  const { currentDataModel, list, course_level, viewCallback, ...options } = params;
  const [row, state] = useFollowedRow(currentDataModel, list);
  const [editing, setEditing] = useState(false);
  // If no start date can be obtained, 0 stands in for it. That is 1970, so such a lesson counts as
  // begun and gets no edit button.
  const isToCome = (serverDate(row.BeginTime)?.getTime() ?? 0) > Date.now();
  useHeader({
    headerRight: () =>
      isToCome && (
        <StaleGuard of={state}>
          <BarButton title={QKI18n.get('Edit')} icon="icons.edit" onPress={() => setEditing(true)} />
        </StaleGuard>
      ),
  });
  // Also runs when the response to a save or a deletion was lost. The opener's list then has to be
  // loaded again to show what really happened.
  const onChanged = () => {
    viewCallback?.({ is_changed: true });
    navigation.goBack();
  };
  return (
    <Page scroll>
      <LessonFacts row={row} course={course_level.allLabel} />
      {editing && <ScheduleEditForm {...options} row={row} onChanged={onChanged} onClose={() => setEditing(false)} />}
    </Page>
  );
}
