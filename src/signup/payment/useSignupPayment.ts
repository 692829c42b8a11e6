import { useEffect, useEffectEvent, useState } from 'react';
import { alert, type Confirmation, holdScreen, Toast, toastShort } from '@/common/dialog';
import { failureOf } from '@/common/dialog/send';
import { labelOf, type PickerOption, type Problem, useForm } from '@/common/form';
import { useLatest } from '@/common/hooks';
import { useNavigation } from '@/common/navigation';
import { useSchoolOptions } from '@/common/school';
import { courseLevelTwoListQuery2, getStudyHours, type QuarterHour } from '@/core/actions/course';
import {
  pay_GetCrossQuarterList,
  pay_GetTeachClassList,
  pay_SaveSignupPay,
  pay_UpdateSignupPay,
} from '@/core/actions/payment';
import { getUserId } from '@/core/config';
import { call } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import { showDate, today } from '@/core/utils/dates';
import { sameValue } from '@/core/utils/values';
import type { SignupPayParams } from '../routes';
import { useActivities, useAwaitedRows, useChoices } from '../useChoices';
import {
  applyRecord,
  applyStandard,
  areTicksOffered,
  BY_ACTIVITY,
  catchUp,
  hasActivities,
  noDiscount,
  priceOfRecord,
  takesTuition,
} from './amounts';
import { told } from './PaymentFields';
import { useReplaced } from './replaced';
import {
  amountProblem,
  dateProblem,
  hasEnded,
  hoursProblem,
  isId,
  paymentOf,
  rateProblem,
  SAVING,
  type SignupPayment,
  type SignupRecord,
  signupPayRequest,
} from './requests';

const CLOSES_AFTER_MS = 3000;

const option = (value?: string, label?: string) => (value ? { value, label } : undefined);
/** A stored date can have a time. */
const dayOf = (date: string) => showDate(date, true);
const idOf = (chosen?: PickerOption) => chosen?.value as string | undefined;
const listed = (list: readonly PickerOption[], chosen?: PickerOption) =>
  list.find(({ value }) => sameValue(value, idOf(chosen)));
/** The choices for a field. What the record came with stays among them, even if it is no longer offered. */
const withOwn = (list: readonly PickerOption[], own?: PickerOption) =>
  !labelOf(own) || listed(list, own) ? list : [own as PickerOption, ...list];

function startOf(record: SignupRecord, isNewStudent?: boolean): SignupPayment {
  const { course, courseName } = (isNewStudent && record.StudentInfo) || {};
  const start = {
    ...paymentOf(record, 'signup'),
    campus: option(record.SchoolID ?? record.ShcoolID, record.SchoolName),
    term: option(record.QuarterID, record.QuarterName),
    course: option(course, courseName),
  };
  if (!isId(record.PayInfoID)) return start;
  return {
    ...start,
    ...applyRecord(record),
    // The way that was used can be one that isn't offered, such as a deduction.
    payMode: String(record.PayMode || start.payMode),
    date: record.SignPayDate ?? '',
    course: option(record.CourseSpecialty, record.CourseName),
  };
}

const missing = (now: SignupPayment): Problem<SignupPayment> | undefined | false =>
  rateProblem(now) ||
  (!now.campus && ['campus', '请选择校区']) ||
  dateProblem(now) ||
  hoursProblem(now) ||
  (!now.course && ['course', '请选择课程']) ||
  amountProblem(now) ||
  (hasEnded(now) && ['pickedClass', '所选班级已结课！']) ||
  (!getUserId() && '请选择收款人') ||
  (takesTuition(now.payType) &&
    now.way === BY_ACTIVITY &&
    !now.activities.length && ['activities', '请选择优惠活动']) ||
  (!now.term && ['term', '没有选择学期，请检查学期时间段']);

/** The state, the data and the requests of the sign-up payment form. */
export function useSignupPayment(params: SignupPayParams) {
  const { currentDataModel, isNewStudent, mayBeSavedAlready, viewCallback } = params;
  const navigation = useNavigation();
  const record = currentDataModel;
  const isEdit = isId(record.PayInfoID);
  const [start] = useState(() => startOf(record, isNewStudent));
  const form = useForm<SignupPayment>({
    start,
    missing,
    // Without another choice, the payment of a class member goes to the present class. An edit can't choose another.
    question: (now): Confirmation | false =>
      !now.pickedClass &&
      mayLeaveClass &&
      !!classes.rows &&
      !listed(classes.rows, ownClass) && {
        title: '班级与所选内容不符',
        message: `该学员现在的班级“${record.TeachClassName ?? ''}”不属于所选的校区、学期或课程。仍要把这笔费用记到该班级并保存吗？`,
        buttons: ['返回修改', '仍要保存'],
      },
    save: (now) => {
      if (!standards.rows?.length) return waitForStandard();
      if (hasActivities(now) && !keepsTicks && !activities.offered) return activities.wait();
      if ((now.wantedClass || mayLeaveClass) && !classes.rows) return waitForClasses();
      const request = signupPayRequest(record, now, idOf(chosenClass) ?? null, getUserId());
      return isEdit ? pay_UpdateSignupPay(request) : pay_SaveSignupPay(request);
    },
    waiting: SAVING,
    done: isEdit ? '更新交费记录成功' : '新增交费记录成功',
    failed: '系统异常，请联系管理员！',
    // `saved` closes the form before it reports to the previous screen. If that closed this one first, the user would
    // be asked about unsaved changes.
    stays: true,
    saved: () => {
      form.close();
      viewCallback?.({ is_changed: true });
      if (isEdit) navigation.returnTo('SignupManagement');
    },
    refused: (reply) => isEdit || giveUp(reply),
    unsure: () => viewCallback?.(isEdit ? { is_changed: true } : { mayBeSaved: true }),
    mayBeSavedAlready,
  });
  const { campus, term, course, date, pickedClass } = form.values;
  const { campus: ownCampus, term: ownTerm, course: ownCourse } = form.first;

  // After a failed new payment the form closes. The user tries again from the list, which shows whether it was saved.
  const [failure, setFailure] = useState<Outcome>();
  const isGivenUp = !!failure;
  const giveUp = (reply: Outcome) => {
    setFailure(reply);
    if (reply.unanswered) alert('提示', failureOf(reply), [{ text: '知道了' }]);
  };
  // Marks the form as unchanged: it is about to close, so going back earlier needs no confirmation.
  const letGo = useEffectEvent(() => form.fill(form.values));
  const close = useEffectEvent(() => form.close());
  const reportRefusal = useEffectEvent(() => failure?.unanswered || viewCallback?.());
  useEffect(() => {
    if (!isGivenUp) return;
    letGo();
    const timer = setTimeout(close, CLOSES_AFTER_MS);
    return () => {
      clearTimeout(timer);
      reportRefusal();
    };
  }, [isGivenUp]);

  const school = useSchoolOptions({ courseTree: false });
  const courses = useChoices<{ Item1: string; Item2: string }, true>(() => call(courseLevelTwoListQuery2()), true);
  const todaysTerms = useChoices<PickerOption, string>((day) => call(pay_GetCrossQuarterList({ date: day })), today());
  const [daysTerms, setDaysTerms] = useState<PickerOption[]>();
  const [asksForTerm, setAsksForTerm] = useState(false);
  const keepsTicks = isEdit && idOf(campus) === idOf(start.campus) && dayOf(date) === dayOf(start.date);
  const activities = useActivities(date, idOf(campus));

  const ownClass = isId(record.TeachClassID) ? option(record.TeachClassID, record.TeachClassName) : undefined;
  /** Another campus, term or course is chosen than the record's. Only the list of classes tells whether its class fits. */
  const mayLeaveClass =
    !!ownClass &&
    !(
      sameValue(idOf(campus), idOf(start.campus)) &&
      sameValue(idOf(term), idOf(start.term)) &&
      sameValue(idOf(course), record.CourseSpecialty)
    );
  const place = { schoolID: idOf(campus), quarterID: idOf(term), courseSpecialty: idOf(course) };
  const classes = useChoices<PickerOption, typeof place>(
    (search) => call(pay_GetTeachClassList(search)),
    (campus || term) && (!isEdit || mayLeaveClass) ? place : undefined,
  );
  const waitForClasses = useAwaitedRows(classes, '班级还在加载，请稍后再点“保存”');
  const chosenClass = pickedClass ?? (isEdit || !classes.rows || listed(classes.rows, ownClass) ? ownClass : undefined);
  const takeClasses = useEffectEvent((rows: readonly PickerOption[]) => {
    const { wantedClass } = form.current();
    if (wantedClass) form.set({ pickedClass: listed(rows, wantedClass) });
  });
  useEffect(() => {
    if (classes.rows) takeClasses(classes.rows);
  }, [classes.rows]);

  // Counts the choices on which the prices depend: each loads them again.
  const [times, setTimes] = useState(0);
  const standards = useChoices<QuarterHour, { QuarterID: string; ShcoolID?: string; times: number }>(
    ({ QuarterID, ShcoolID }) => call(getStudyHours({ ShcoolID, QuarterID })),
    term && { QuarterID: String(term.value), ShcoolID: idOf(campus), times },
  );
  const standardOf = (chosen?: PickerOption) =>
    standards.rows?.find((row) => sameValue(row.CourseSpecialty, chosen?.value));
  const waitForStandard = useAwaitedRows(
    standards,
    '正在加载课时数据',
    '所选学期还没有设置该校区的课时标准，暂时不能保存，请联系管理员',
  );
  const takeStandard = useEffectEvent(() => {
    const now = form.current();
    const standard = standardOf(course);
    const isAsRecorded = isEdit && !now.courseChanged;
    if (!now.awaitsStandard && !isAsRecorded) return;
    const figures = catchUp(now, (before) => {
      if (!now.awaitsStandard) return priceOfRecord(record, standard);
      if (isAsRecorded) return applyRecord(record, standard);
      return now.course ? applyStandard(before, standard) : {};
    });
    const take = now.early ? form.set : form.fill;
    take({ ...told(figures), awaitsStandard: false });
  });
  useEffect(() => {
    if (standards.rows) takeStandard();
  }, [standards.rows]);

  const willReplace = useReplaced(
    form.current,
    (now) =>
      (!now.term || !!standards.rows) &&
      (!now.wantedClass || !!classes.rows) &&
      (keepsTicks || areTicksOffered(now, activities.offered)),
  );

  // If the school no longer offers the term or campus of a sign-up, the user must choose another. A stored payment keeps
  // its own.
  const isUsable = (own: PickerOption | undefined, offered: readonly PickerOption[]) =>
    !!listed(offered, own) || (isEdit && !!labelOf(own));
  const dropUnlisted = useEffectEvent(() => {
    if (times > 0 || !term) return;
    if (!isUsable(term, school.all_quarter_list)) form.fill({ term: undefined, campus: undefined });
    else if (!isUsable(campus, school.all_school_list)) form.fill({ campus: undefined });
    else form.fill({ term: listed(school.all_quarter_list, term) ?? term });
  });
  useEffect(() => {
    if (school.state === 'ready') dropUnlisted();
  }, [school.state]);

  const move = (changes: Partial<SignupPayment>) => {
    const unknown = { hours: '', early: undefined, standard: {}, awaitsStandard: true };
    willReplace();
    form.set({ ...unknown, ...changes });
    setTimes((last) => last + 1);
  };
  const pickTerm = (picked?: PickerOption) => {
    setAsksForTerm(false);
    // Another date can be in the same term, which changes no price.
    if (!picked || !sameValue(idOf(picked), idOf(form.current().term))) move({ term: picked, tuition: '' });
  };
  const latest = useLatest();
  const pickDate = async (day: string) => {
    if (term && day === dayOf(date)) return;
    const reply = await latest(holdScreen(call(pay_GetCrossQuarterList({ date: day })), 'Loading'));
    if (!reply) return;
    if (!reply.ok) return toastShort(reply.message);
    willReplace();
    form.set({ date: day === dayOf(start.date) ? start.date : day });
    setDaysTerms(reply.rows);
    // One can pay in advance: another date doesn't move a sign-up out of its term.
    if (ownTerm && sameValue(idOf(ownTerm), idOf(form.current().term))) return;
    if (reply.rows.length > 1) setAsksForTerm(true);
    else pickTerm(reply.rows[0]);
  };
  const pickCourse = (picked: PickerOption) => {
    if (!term) return Toast.info('请选择学期', { seconds: 1 });
    willReplace();
    form.set((now) => ({
      ...told(applyStandard(now, standardOf(picked))),
      course: picked,
      courseChanged: true,
      awaitsStandard: !standards.rows,
    }));
  };

  const terms = daysTerms ?? todaysTerms.rows;
  const offeredCourses = courses.rows?.map(({ Item1, Item2 }) => ({ label: Item1, value: Item2 }));
  return {
    form: { ...form, saving: form.saving || isGivenUp },
    isEdit,
    activities,
    keepsTicks,
    campuses: school.state === 'ready' ? withOwn(school.all_school_list, ownCampus) : school.all_school_list,
    courses: offeredCourses ? withOwn(offeredCourses, ownCourse) : courses.options,
    terms: terms ? withOwn(terms, ownTerm) : todaysTerms.options,
    classes: classes.options,
    chosenClass,
    pickClass: (picked?: PickerOption) => form.set({ pickedClass: picked, wantedClass: picked }),
    /** The terms of the chosen date, while the user is asked for one of them. */
    termsToAsk: asksForTerm ? daysTerms : undefined,
    leaveTerm: () => setAsksForTerm(false),
    pickCampus: (picked?: PickerOption) => move({ ...noDiscount, campus: picked }),
    pickTerm,
    pickDate,
    pickCourse,
  };
}
