/*
 * Lists the members of one class and opens the payment form for the chosen one. The class comes
 * with the navigation parameters and supplies the header and the remaining lessons to compare
 * with. After a payment the form reports back through viewCallback, which informs the previous
 * screen and reloads the members.
 */
import { FactLine, Page, PillButton } from '@/common/controls';
import { isSure } from '@/common/dialog';
import { useSingleFlight } from '@/common/hooks';
import { PagedListView, usePagedList } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import { type MemberPayItem, pay_SearchTeachClassStudentPayList } from '@/core/actions/payment';
import { call } from '@/core/operation';
import { ClassHoursCard, remainingHours } from './ClassHoursCard';
import { PersonLine } from './PersonLine';
import type { ViewCallback } from './routes';

/** The members of a class, each with their remaining hours. */
export function ClassPayDetail({ navigation, params }: ScreenProps<'classPayDetail'>) {
  const { currentDataModel: item } = params;
  const members = usePagedList<MemberPayItem>({
    // Takes no page index: one request brings all members, which fits the unlimited page size.
    load: () => call(pay_SearchTeachClassStudentPayList({ teachClassID: item.TeachClassID }), '调用失败'),
    pageSize: Number.POSITIVE_INFINITY,
    keyOf: ({ StudentID }) => StudentID,
  });
  const viewCallback: ViewCallback = (report) => {
    // Closing the form without a change neither reloads this list nor disturbs the previous
    // screen.
    if (!report?.is_changed) return;
    params.viewCallback?.(report);
    members.reload();
  };
  // A second press is ignored while the question is still open, so the form can't be opened twice.
  const [pay] = useSingleFlight(async (member: MemberPayItem) => {
    const surplusCourseNum = remainingHours(item);
    // remainingHours takes an unknown count as 0, which would raise the question for nearly every
    // member. It is therefore asked only if both counts are known.
    const isKnown = item.classHourCourseNum !== undefined && item.consumClassHour !== undefined;
    const message = `${member.RealName}的本课程剩余课时大于班级剩余课时，是否继续购买课时？`;
    // With 14 lessons left in the class, a member with 16 triggers the question and one with 14
    // doesn't. A missing balance becomes NaN, which is never greater, so the form opens directly.
    if (isKnown && Number(member.StudentSurCourseNum) > surplusCourseNum && !(await isSure({ title: '提示', message })))
      return;
    // The member is copied together with the class's remaining lessons, so the form needs no
    // access to the class.
    navigation.navigate('classPayStudentPay', { currentDataModel: { ...member, surplusCourseNum }, viewCallback });
  });
  return (
    <Page>
      <PagedListView
        list={members}
        renderHeader={() => <ClassHoursCard item={item} hours />}
        renderEmptyView={() => null}
      >
        {(member) => (
          <PersonLine
            name={member.RealName}
            picture={member.StudentIcon}
            phone={member.MobilePhone}
            line={<FactLine label="本课程剩余课时：" value={member.StudentSurCourseNum ?? 0} />}
          >
            <PillButton title="交费" about={member.RealName} onPress={() => pay(member)} />
          </PersonLine>
        )}
      </PagedListView>
    </Page>
  );
}
