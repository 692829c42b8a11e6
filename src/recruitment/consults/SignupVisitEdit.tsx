/*
 * Renders the form that records a new visit or edits a stored one and sends it with
 * `SignupVisitUpdate`. Course and result options come from the opener's params, with hooks to fall
 * back on. The form holds the checked courses as an array of names, while the server takes one
 * comma-joined string. Both the check before a save and the save itself pass that array through
 * `inListOrder`, so they agree on what counts as chosen.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Checkbox, RadioGroup, renderRadioButton } from '@/common/controls';
import {
  FieldFrame,
  FieldGroup,
  FormField,
  FormPage,
  labelOf,
  NoOptions,
  type PickerOption,
  useDictionaries,
  useForm,
} from '@/common/form';
import type { ScreenProps } from '@/common/navigation';
import { SignupVisitUpdate } from '@/core/actions/recruitment';
import type { RootState } from '@/core/store';
import { ConsultCard } from './ConsultCard';
import type { RecruitSignup, SignupVisit } from './consult';
import { useConsultOptions } from './useConsultOptions';

export interface SignupVisitEditParams {
  currentDataModel: RecruitSignup;
  /**
   * If absent, `useConsultOptions` loads the courses itself. An empty array counts as given, so
   * nothing is loaded then.
   */
  course_list?: PickerOption[];
  /** Empty if the dictionary wasn't loaded yet. */
  VisitResult?: readonly PickerOption[];
  /** Absent for a new visit. */
  visitInfo?: SignupVisit;
  viewCallback: () => void;
}

/** The form for a follow-up contact with the family: the courses discussed, the conversation and its result. */
export function SignupVisitEdit({ params }: ScreenProps<'signupVisitEdit'>) {
  const { currentDataModel: consult, visitInfo, viewCallback } = params;
  const { course_list } = useConsultOptions(params);
  const stored = useDictionaries('VisitResult');
  // Tests the length because an empty array from the opener means "not loaded yet", which `??`
  // would accept as a valid list.
  const VisitResult = params.VisitResult?.length ? params.VisitResult : stored.VisitResult;
  const curr_user_id = useSelector((state: RootState) => state.user.id);

  const offered = course_list.map(labelOf);
  // Drops names that are no longer offered and sorts the rest like the list. With 英语, 绘画, 少儿英语 on
  // offer, the selection 少儿英语, 停开的课, 绘画 becomes 绘画, 少儿英语. Whole names are compared, so 少儿英语 does
  // not select 英语 too.
  const inListOrder = (courses: string[]) => offered.filter((name) => courses.includes(name));
  const form = useForm({
    start: {
      courses: visitInfo?.CourseName?.split(',') ?? [],
      Remark: visitInfo?.VisitContent ?? '',
      result: String(visitInfo?.VisitResult ?? ''),
    },
    // A stored visit whose courses have all left the list counts as having none, since no checkbox
    // shows them. The user must then pick one before saving.
    missing: ({ courses, result }) => {
      if (!inListOrder(courses).length) return ['courses', '请至少选择一个课程'];
      // A result of 0 is treated like no choice. The comparison is with text because `start` and
      // the radio group both convert the value to a string.
      if (!result || result === '0') return ['result', '请选择一个回访结果'];
    },
    save: ({ courses, Remark, result }) =>
      SignupVisitUpdate({
        SignupVisitID: visitInfo?.id,
        SignupID: consult.id,
        VisitContent: Remark,
        VisitResult: result,
        CourseName: inListOrder(courses).join(','),
        VisitUserID: curr_user_id,
      }),
    failed: '调用失败',
    saved: () => viewCallback(),
    unsure: viewCallback,
  });
  // Works on the values that `form.set` passes in rather than on the rendered ones. A newly
  // checked name goes to the end; the order of the list is restored only on saving.
  const onCourseChange = (is_checked: boolean, name: string) =>
    form.set(({ courses }) => ({
      courses: is_checked ? [...courses, name] : courses.filter((other) => other !== name),
    }));

  return (
    <FormPage form={form} atFoot>
      <ConsultCard consult={consult} />
      <FieldGroup>
        <FieldFrame title="对应课程" required message={form.errorOf('courses')}>
          {!offered.length && <NoOptions list={course_list} />}
          <View style={styles.grid}>
            {offered.map((name) => (
              <View key={name} style={styles.course}>
                <Checkbox
                  label={name}
                  checked={form.values.courses.includes(name)}
                  onChange={({ target }) => onCourseChange(target.checked, name)}
                />
              </View>
            ))}
          </View>
        </FieldFrame>
        <FormField
          type="textArea"
          textTitle="回访内容"
          maxLength={500}
          placeholderText="在这里输入回访内容…"
          {...form.text('Remark')}
        />
        <FieldFrame title="回访结果" required message={form.errorOf('result')}>
          {!VisitResult.length && <NoOptions list={VisitResult} />}
          <RadioGroup
            label="回访结果"
            value={form.values.result}
            onChange={(value) => form.set({ result: String(value) })}
          >
            {VisitResult.map((entry) => renderRadioButton(entry.value ?? '', labelOf(entry), styles.result))}
          </RadioGroup>
        </FieldFrame>
      </FieldGroup>
    </FormPage>
  );
}

/**
 * Items of half the width make two columns. A right margin would come on top of the 50% and leave
 * no room for the second one.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  course: { width: '50%', minHeight: 44, justifyContent: 'center' },
  result: { width: '50%', marginRight: 0 },
});
