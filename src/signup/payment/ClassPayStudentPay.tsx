import { useEffect, useEffectEvent } from 'react';
import { FieldGroup, FormPage, labelOf, useForm } from '@/common/form';
import { useLoaded } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { useSchoolOptions } from '@/common/school';
import { getStudyHours, type QuarterHour } from '@/core/actions/course';
import { pay_SaveTeachClassStudentPay } from '@/core/actions/payment';
import { getUserId } from '@/core/config';
import { call } from '@/core/operation';
import { sameValue } from '@/core/utils/values';
import { StudentCard } from '../StudentCard';
import { useActivities } from '../useChoices';
import { applyRemainingHours, areTicksOffered, catchUp, hasActivities } from './amounts';
import { FixedField, PayDateField, PaymentFields, told } from './PaymentFields';
import { useReplaced } from './replaced';
import {
  amountProblem,
  BY_HOUR,
  classStudentPayRequest,
  dateProblem,
  hoursProblem,
  type Payment,
  paymentOf,
  rateProblem,
  SAVING,
} from './requests';

const missing = (now: Payment) =>
  dateProblem(now) ||
  // A payment by term doesn't need the hours.
  ((now.hours !== '' || now.chargeType === BY_HOUR) && hoursProblem(now)) ||
  amountProblem(now) ||
  rateProblem(now);

/** A further payment of a class member. Campus, term, course and class can't be changed. */
export function ClassPayStudentPay({
  params: { currentDataModel: member, viewCallback },
}: ScreenProps<'classPayStudentPay'>) {
  const report = () => viewCallback?.({ is_changed: true });
  const form = useForm<Payment>({
    start: () => paymentOf(member, 'member'),
    missing,
    save: (now) =>
      hasActivities(now) && !activities.offered
        ? activities.wait()
        : pay_SaveTeachClassStudentPay(classStudentPayRequest(member, now, getUserId())),
    waiting: SAVING,
    done: '保存成功',
    saved: report,
    unsure: report,
  });
  const { courses } = useSchoolOptions();
  const course = courses.find(({ value }) => sameValue(value, member.CourseSpecialty));
  const activities = useActivities(form.values.date, member.SchoolID, String(member.CourseLevel ?? '').split('_')[0]);
  const willReplace = useReplaced(form.current, (now) => areTicksOffered(now, activities.offered));

  const { reply } = useLoaded(() =>
    member.QuarterID ? call(getStudyHours({ ShcoolID: member.SchoolID, quarterId: member.QuarterID })) : undefined,
  );
  const takeStandard = useEffectEvent((standards: QuarterHour[]) => {
    const entry = standards.find(({ CourseSpecialty }) => sameValue(CourseSpecialty, member.CourseSpecialty));
    const now = form.current();
    const take = now.early ? form.set : form.fill;
    take(told(catchUp(now, (before) => applyRemainingHours(before, entry, member.surplusCourseNum))));
  });
  useEffect(() => {
    if (reply) takeStandard(reply.rows);
  }, [reply]);

  const pickDate = (date: string) => {
    willReplace();
    form.set({ date });
  };
  return (
    <FormPage form={form} title="保存">
      <StudentCard record={member} />
      <FieldGroup>
        <FixedField title="校区" text={member.SchoolName} />
        <PayDateField form={form} onPick={pickDate} />
        <FixedField title="报名课程" text={labelOf(course)} />
      </FieldGroup>
      <PaymentFields
        form={form}
        activities={activities}
        classField={<FixedField title="班级" text={member.TeachClassName} />}
      />
    </FormPage>
  );
}
