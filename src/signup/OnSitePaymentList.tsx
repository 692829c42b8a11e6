import { useSelector } from 'react-redux';
import { PillButton, StatusTag } from '@/common/controls';
import { send, toast } from '@/common/dialog';
import { FilteredList, useFilteredList } from '@/common/filter';
import { awaitedList } from '@/common/form';
import { useLoaded, useSingleFlight } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { courseLevelTwoListQuery } from '@/core/actions/course';
import { pay_DeleteRegisterStudent, pay_RegisterStudentList, type SpotStudent } from '@/core/actions/payment';
import { call } from '@/core/operation';
import type { RootState } from '@/core/store';
import type { CourseLevel } from '@/core/store/course';
import { deleteSpotStudent } from './operations';
import { PersonLine } from './PersonLine';
import type { ViewCallback } from './routes';
import { SignupBarButtons } from './SignupBarButtons';
import { NOTHING_FOUND, UPDATED } from './signupRows';

/**
 * Entries that are still listed though their payment was saved (true), or may have been: it got no response. The form
 * warns before a second one.
 */
const paid = new Map<string, boolean>();

/** People who signed up on the spot and still have to pay. An entry is removed once it is paid. */
export function OnSitePaymentList({ navigation }: ScreenProps<'OnSitePaymentList'>) {
  const tree = useLoaded(() => call(courseLevelTwoListQuery()));
  const stored = useSelector((state: RootState) => state.course.course_Two_levels);
  const courses =
    tree.reply || stored.length ? stored : awaitedList<CourseLevel>(tree.failed ? tree.reload : undefined);
  const entries = useFilteredList<SpotStudent, object>({
    first: {},
    load: (search, pageIndex) => call(pay_RegisterStudentList({ pageIndex, pageSize: 15, ...search }), '调用失败'),
    keyOf: ({ spotId }) => spotId,
  });

  const pay = (currentRecord: SpotStudent) => {
    const { spotId } = currentRecord;
    const viewCallback: ViewCallback = async (report) => {
      if (report?.mayBeSaved) paid.set(spotId, !!paid.get(spotId));
      if (report?.is_changed) {
        // Removed at once: a second press on "交费" would charge the student again. If the server keeps the entry, it
        // comes back with the list.
        paid.set(spotId, true);
        const deletion = call(pay_DeleteRegisterStudent({ spotId }), '删除学员失败');
        entries.change((rows) => rows.filter((row) => row.spotId !== spotId), deletion);
        const { ok, message, unanswered } = await deletion;
        const kept = unanswered ? '可能未移除' : '未能移除';
        if (!ok) toast(`${currentRecord.StudentName ?? ''}已交费成功，请勿重复收费。现场报名记录${kept}：${message}`);
      }
      entries.reload();
    };
    const StudentInfo = {
      RealName: currentRecord.StudentName,
      ContactTelephone: currentRecord.MobilePhone,
      Sex: currentRecord.Sex,
      StudentID: currentRecord.StudentId,
      course: currentRecord.CourseSpecialty,
      courseName: currentRecord.Course,
      Birthday: '',
    };
    navigation.navigate('studentSignupPay', {
      currentDataModel: { StudentInfo },
      isNewStudent: true,
      mayBeSavedAlready: paid.has(spotId),
      viewCallback,
    });
  };
  // There is no confirmation, so the button stays busy until the list has reloaded: the second press of a double tap
  // would delete the row that moved up.
  const [remove] = useSingleFlight(async ({ spotId }: SpotStudent) => {
    const { ok, unanswered } = await send(deleteSpotStudent(spotId), { done: '删除成功' });
    if (ok || unanswered) await entries.reload();
  });

  return (
    <FilteredList
      list={entries}
      title="现场报名"
      filterButton={false}
      right={<SignupBarButtons list={entries} />}
      filter={{
        course_level_list: courses,
        CourseName: '课程',
        is_realname: true,
        is_mobile: true,
        showCourseLevel: false,
      }}
      searchOf={({ CourseSpecialty, realname, mobile }) => ({
        CourseSpecialty,
        StudentName: realname,
        MobilePhone: mobile,
      })}
      emptyTips={entries.report ? NOTHING_FOUND : '还没有现场报名数据哦～'}
      refreshableTitleRefreshEnd={UPDATED}
    >
      {(entry) => (
        <PersonLine
          name={entry.StudentName}
          beside={entry.Course}
          line={paid.get(entry.spotId) && <StatusTag text="已交费" look="success" />}
          phone={entry.MobilePhone}
        >
          <PillButton title="交费" about={entry.StudentName} onPress={() => pay(entry)} />
          <PillButton title="删除" about={entry.StudentName} quiet onPress={() => remove(entry)} />
        </PersonLine>
      )}
    </FilteredList>
  );
}
