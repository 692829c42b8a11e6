/*
 * Lists missed lessons with a filter and opens one of two forms over the list. One form state
 * decides which: 'new' places a student in another class, while a record completes the make-up for
 * that lesson. The staff list is loaded once and shared by the filter and both forms. A form
 * reports a change through onChanged, which reloads the list, and goes away through onClose.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { FactLine, PillButton, StatusTag } from '@/common/controls';
import { type FilterCondition, FilteredList, useFilteredList } from '@/common/filter';
import type { PickerOption } from '@/common/form';
import { BarButton } from '@/common/header';
import { useSchoolOptions } from '@/common/school';
import { allOrgUserQuery } from '@/core/actions/people';
import { call } from '@/core/operation';
import { getTeachStatusName } from '@/core/utils/codes';
import { sameValue } from '@/core/utils/values';
import { LinedCard } from './cardParts';
import { CompleteMakeUpForm, PlaceMakeUpForm } from './makeUpForms';
import { type MakeUpRecord, makeUpLessonsList } from './operations';
import { NOTHING_FOUND, UPDATED } from './signupRows';
import { useChoices } from './useChoices';

/**
 * The request takes one campus, term and teacher, so only the first id of each list is used, and
 * an empty list gives undefined. The course speciality stands in when no level was chosen. Dates
 * that aren't set are sent as null.
 */
const searchOf = (filter: FilterCondition) => ({
  BeginDate: filter.BeginDate ?? null,
  EndDate: filter.EndDate ?? null,
  Status: filter.LearnStatus,
  SchoolID: filter.SchoolIDs[0],
  QuarterID: filter.QuarterIDs[0],
  CourseLevel: filter.CourseLevel ?? filter.CourseSpecialty,
  TeachClassName: filter.FilterName,
  TeacherID: filter.TeacherIDs[0],
  NameOrPhone: filter.realname,
});

/** The lessons that students missed, and whether they were made up. */
export function MakeupLesson() {
  const school = useSchoolOptions();
  const staff = useChoices<PickerOption, true>(() => call(allOrgUserQuery()), true);
  // Starts with an empty search, so the first pages are unfiltered.
  const missed = useFilteredList<MakeUpRecord, object>({
    first: {},
    // The search fields are spread last, next to the page, so a condition applies to each further
    // page as well.
    load: (search, pageIndex) => makeUpLessonsList({ pageIndex, pageSize: 15, ...search }),
    keyOf: ({ TeachRecordID }) => TeachRecordID,
  });
  // Undefined means that no form is open.
  const [form, setForm] = useState<MakeUpRecord | 'new'>();
  // Reloading and closing are separate: a form that reports a change stays open until it calls
  // onClose. The void discards the promise, since nothing here waits for the reload.
  const shared = { teachers: staff.options, onChanged: () => void missed.reload(), onClose: () => setForm(undefined) };
  return (
    <>
      <FilteredList
        list={missed}
        title="补课管理"
        before={<BarButton title="插班补课" icon="icons.add" onPress={() => setForm('new')} />}
        filter={{
          school_list: school.school_list,
          quarter_list: school.all_quarter_list,
          course_level_list: school.all_course_list,
          teacher_list: staff.options,
          is_filter_name: '班级',
          QuarterName: '学期',
          CourseName: '课程',
          SchoolName: '校区',
          noTagTime: true,
          isSingleSelectSchool: true,
          is_time: '上课时间',
          is_realname: true,
          is_learnStatus: true,
          isSignleSelectTeacher: true,
        }}
        searchOf={searchOf}
        emptyTips={NOTHING_FOUND}
        refreshableTitleRefreshEnd={UPDATED}
      >
        {(record) => <MissedCard record={record} onComplete={() => setForm(record)} />}
      </FilteredList>
      {form === 'new' ? <PlaceMakeUpForm {...shared} /> : form && <CompleteMakeUpForm {...shared} record={form} />}
    </>
  );
}

/**
 * The status decides the card's tag, its colour and whether the make-up can still be completed.
 */
function MissedCard({ record, onComplete }: { record: MakeUpRecord; onComplete: () => void }) {
  const { studentInfo: student, TeachClassScheduleInfo: lesson, Status } = record;
  // Code 1 is on leave, 3 absent and 4 made up. A status of 3 gives false, true, false, and any
  // other code leaves all of them false.
  const [onLeave, absent, madeUp] = [1, 3, 4].map((code) => sameValue(Status, code));
  // The check-in date follows the name only for a lesson that was made up. The filter drops an
  // empty name, a missing date and the false of the other states, so no stray space remains.
  const status = [getTeachStatusName(Status), madeUp && record.CheckinDate].filter(Boolean).join(' ');
  // A made-up lesson is shown as success and an absence as danger, while leave and any other
  // status get the warning look. The button appears only for leave and absence.
  const right = (
    <>
      {!!status && (
        <StatusTag text={status} look={madeUp ? 'success' : absent ? 'danger' : 'warning'} style={styles.status} />
      )}
      {(onLeave || absent) && <PillButton title="完成补课" about={student?.realName} onPress={onComplete} />}
    </>
  );
  // Student and lesson may be missing. Join writes an undefined part as an empty string but keeps
  // its separator, so a student without a gender starts with " / ".
  return (
    <LinedCard inList title={student?.realName ?? ''} right={right}>
      <FactLine label="" value={[student?.gender_name, student?.mobile, lesson?.SchoolName].join(' / ')} />
      <FactLine label="课程班级：" value={[lesson?.CourseLevelName, lesson?.TeachClassName].join(' / ')} />
      <FactLine label="上课时间：" value={[lesson?.ClassDate, lesson?.Times].join(' ')} lines={1} />
    </LinedCard>
  );
}

/**
 * Keeps the tag vertically centred beside the taller button.
 */
const styles = StyleSheet.create({ status: { alignSelf: 'center' } });
