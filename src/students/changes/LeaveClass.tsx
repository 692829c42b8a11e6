/*
 * Provides one form for two screens, leaving a class and taking a break from one. The screens
 * differ in title, question and type, and both save through SaveStudentOffClass. The chosen class
 * determines the hours shown below it as well as the classId that is sent, while the campus is
 * fixed by the entry.
 */
import { StyleSheet, Text } from 'react-native';
import { ChoiceField, FieldGroup, FormField, FormPage } from '@/common/form';
import type { ScreenProps } from '@/common/navigation';
import { space, tone } from '@/common/theme';
import { SaveStudentOffClass } from '@/core/actions/people';
import { QKI18n } from '@/core/text';
import type { ChangeParams } from '../routes';
import { Attachments, useChangeForm } from './changeForm';
import { EntryHead } from './EntryHead';
import { type ClassChoice, campusOf, classesOf, idOf, onlyClassOf } from './entry';

/**
 * type is the only thing in the request that tells the two cases apart: 1 for leaving, 2 for a
 * break.
 */
interface Props extends ChangeParams {
  title: string;
  message: string;
  type: 1 | 2;
}

function LeaveClass({ studentDetail: entry, viewCallback, title, message, type }: Props) {
  const campus = campusOf(entry);
  const form = useChangeForm<{ left?: ClassChoice; remark?: string }>({
    start: { left: onlyClassOf(entry) },
    missing: ({ left }) => !left && ['left', '请选择一个班级'],
    question: () => ({ title: '温馨提示', message }),
    // The campus is taken from the entry and not from the form's values, because its field ignores
    // changes. An untouched remark is sent as undefined.
    save: ({ left, remark }, filePath) =>
      left &&
      SaveStudentOffClass({
        studentId: idOf(entry),
        schoolId: campus.value,
        classId: left.value,
        type,
        remark,
        filePath,
      }),
    viewCallback,
  });
  const { left } = form.values;
  // Found anew on each render, so the hours follow the chosen class. A course with total 40 and
  // studyed 12 shows 总课时：40，已消耗课时：12, and a missing number counts as 0. Without a choice or a
  // matching course the line is hidden. The comparison is strict, so both ids must have the same
  // type.
  const hours = left && entry.CourseList?.find(({ teachClassID }) => teachClassID === left.value);

  // The button's caption changes while the form is being saved.
  return (
    <FormPage form={form} title={title} action={form.saving ? '保存中...' : QKI18n.get('Post')} cancels>
      <EntryHead entry={entry} phone />
      <FieldGroup>
        {/* Only the student's own campus can be chosen. */}
        <ChoiceField title="校区" isNeed data={[campus]} value={campus} onChange={() => {}} />
        <ChoiceField
          title="所在班级"
          isNeed
          data={classesOf(entry)}
          value={left}
          error={form.errorOf('left')}
          onChange={(chosen) => form.set({ left: chosen })}
        />
        {hours && <Text style={styles.hours}>{`总课时：${hours.total ?? 0}，已消耗课时：${hours.studyed ?? 0}`}</Text>}
        <FormField
          type="textArea"
          textTitle="备注"
          placeholderText="请输入内容…"
          maxLength={0}
          {...form.text('remark')}
        />
      </FieldGroup>
      <Attachments form={form} />
    </FormPage>
  );
}

/** The form with which a student leaves one of their classes. */
export const RetreatClass = ({ params }: ScreenProps<'retreatClass'>) => (
  <LeaveClass {...params} title="退班" message="确认要退出此班吗" type={1} />
);

/** The form with which a student takes a break from one of their classes. */
export const OffClass = ({ params }: ScreenProps<'offClass'>) => (
  <LeaveClass {...params} title="休学" message="确认要对此班休学吗" type={2} />
);

const styles = StyleSheet.create({
  hours: { marginTop: space.s, marginLeft: space.m, fontSize: 13, color: tone.danger },
});
