/*
 * Shows the filtered list of consults and is the place from which they are added, opened and
 * edited. A filter report passes through `searchOf` to become a search, and `load` turns that into
 * a request, working out relative periods anew each time. The other screens get `viewCallback`,
 * through which they report changes, and the option lists loaded here.
 */
import { useMemo, useState } from 'react';
import { anytime } from '@/common/controls';
import { type FilterCondition, FilteredList, useFilteredList } from '@/common/filter';
import { BarButton } from '@/common/header';
import { useSingleFlight } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { showServerQrCode } from '@/common/school';
import { RecruitSignupList, signup_QrCode } from '@/core/actions/recruitment';
import { call } from '@/core/operation';
import type { Wire } from '@/core/types';
import { lastWeekOrMonthDate } from '@/core/utils/periods';
import { ConsultRow } from './ConsultRow';
import { purpose_source_list, type RecruitSignup, type ViewCallback } from './consult';
import { useConsultOptions } from './useConsultOptions';

/**
 * Part of the first search and of each one built by `searchOf`, so that changing the filter can't
 * drop these values.
 */
const always = { pageSize: 15, VisitStatus: -1 };

/** "最近一周" and "最近一个月" end today, also when the list reloads on a later day. */
function periodOf({ timeIndex }: Wire) {
  // Index 0 is the week and 1 the month. For any other value the empty object leaves the dates of
  // the search untouched.
  if (![0, 1].includes(timeIndex)) return {};
  const [BeginDate, EndDate] = lastWeekOrMonthDate(undefined, timeIndex === 1 ? 'month' : 'week');
  return { BeginDate, EndDate };
}

/**
 * Picks the fields by name, so a new filter field has no effect until it is added here. Dates that
 * aren't set become null.
 */
function searchOf(report: FilterCondition) {
  const { SchoolIDs, TeacherIDs, VisitResultIDs, BeginDate = null, EndDate = null, timeIndex } = report;
  const { selected_schools, selected_teachers, selected_visitResults } = report;
  const chips = { selected_schools, selected_teachers, selected_visitResults };
  return { ...always, SchoolIDs, TeacherIDs, VisitResultIDs, BeginDate, EndDate, timeIndex, ...chips };
}

/** The consults of a period, grouped by date. */
export function RecruitSignupManage({ navigation }: ScreenProps<'recruitsignupManage'>) {
  const { loaded, school_list, teacher_list } = useConsultOptions();
  const options = { ...loaded, purpose_source_list };
  // The filter keeps people and campuses that the user added as long as these lists stay the same objects.
  const chips = useMemo(
    () => ({ school_list: school_list.slice(0, 5), teacher_list: teacher_list.slice(0, 5) }),
    [school_list, teacher_list],
  );
  // Keeps the add button disabled until the first reply, whether it succeeds or fails.
  const [loading, setLoading] = useState(true);
  const consults = useFilteredList<RecruitSignup, Wire>({
    first: { ...always, timeIndex: 1 },
    keyOf: (consult) => consult.id,
    load: async (search, pageIndex) => {
      // The period is spread after the search, so its dates replace the null ones that `searchOf`
      // fills in.
      const reply = await call(RecruitSignupList({ ...search, ...periodOf(search), pageIndex }));
      setLoading(false);
      return reply.ok ? reply : { ...reply, message: `cuow:${reply.message}` };
    },
  });
  const [fnShowQRCode] = useSingleFlight(() => showServerQrCode('咨询二维码', signup_QrCode()));

  const viewCallback: ViewCallback = ({ is_changed }, record) => {
    // `is_changed` wins over a record: a new consult has no row to replace yet, so the list has to
    // reload. A record alone replaces the row with the same id and leaves the others as they are.
    if (is_changed) void consults.reload();
    // The next edit starts from the row, so an outdated row would undo this one.
    else if (record) consults.change((rows) => rows.map((row) => (row.id === record.id ? record : row)));
  };
  const onAdd = () =>
    navigation.navigate('recruitEdit', { currentDataModel: {}, viewCallback, ...options, editMode: 'Create' });

  // A row gets a date heading if its date differs from that of the row before: 8 May, 8 May, 7 May
  // gives headings on the first and third. This relies on consults of one day being next to each
  // other.
  return (
    <FilteredList
      list={consults}
      title="咨询管理"
      before={<BarButton title="咨询二维码" icon="icons.manage_QR_code" onPress={fnShowQRCode} />}
      right={<BarButton title="新增" icon="icons.manage_add" disabled={loading} onPress={onAdd} />}
      filter={{
        ...chips,
        school_type: 1,
        is_visit: true,
        is_time: '咨询时间段',
      }}
      searchOf={searchOf}
      emptyTips="没有搜索到符合条件的数据"
    >
      {(consult, index) => (
        <ConsultRow
          consult={consult}
          dated={index === 0 || consult.SignupDate !== consults.rows[index - 1]?.SignupDate}
          onPress={anytime(() =>
            navigation.navigate('recruitDetail', {
              currentDataModel: consult,
              list: consults.followed,
              viewCallback,
              ...options,
            }),
          )}
          onClasses={anytime(() => navigation.navigate('ILearnedClass', { studentId: consult.StudentID }))}
        />
      )}
    </FilteredList>
  );
}
