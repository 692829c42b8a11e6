/*
 * Collects a student's current class and the class to move to, then submits the move. Both are
 * picked on the changeSearchClass screen, which hands back a label and a value through a callback.
 * That the two must differ is checked when the target is picked and again in missing, because the
 * current class can still be changed after the target. The confirmation, the pictures and the
 * report to the search come from useChangeForm.
 */
import { toastShort } from '@/common/dialog';
import { FieldFrame, FieldGroup, FormPage, ValueLine } from '@/common/form';
import type { ScreenProps } from '@/common/navigation';
import { SaveStudentChangeCourse } from '@/core/actions/people';
import { QKI18n } from '@/core/text';
import { Attachments, useChangeForm } from './changeForm';
import { type ClassChoice, idOf, onlyClassOf } from './entry';

const SAME_CLASS = '转入班和当前班不能一样！';

const moveQuestion = (nowClassName = '', newClassName = '') => ({
  title: '确认信息',
  message: `班级由 ${nowClassName} 转为 ${newClassName}`,
});

/** Moves a student from one of their classes to another class. */
export function ChangeClass({ navigation, params }: ScreenProps<'changeClass'>) {
  const { studentDetail: entry, viewCallback } = params;
  const studentID = idOf(entry);
  const form = useChangeForm<{ now?: ClassChoice; next?: ClassChoice }>({
    start: { now: onlyClassOf(entry) },
    // Gives the first problem as a field name and message, or false when there is none. With now
    // and next both of value 7, the message lands on next.
    missing: ({ now, next }) => {
      if (!now) return ['now', '请选择当前班级'];
      if (!next) return ['next', '请选择需转班级'];
      return now.value === next.value && ['next', SAME_CLASS];
    },
    question: ({ now, next }) => moveQuestion(now?.label, next?.label),
    // Both values are optional in the form's type, so the checks narrow them. missing has already
    // demanded both.
    save: ({ now, next }, filePath) =>
      now &&
      next &&
      SaveStudentChangeCourse({ studentID, nowTeachClassID: now.value, newTeachClassID: next.value, filePath }),
    viewCallback,
  });

  // Offers the student's own classes from the entry, without a search. Courses that have no
  // class_info are left out.
  const chooseNow = () =>
    navigation.navigate('changeSearchClass', {
      isShowSearch: false,
      data_list: entry.CourseList?.flatMap(({ class_info }) => class_info ?? []),
      callback: (now) => form.set({ now }),
    });
  const chooseNext = () =>
    navigation.navigate('changeSearchClass', {
      isShowSearch: true,
      studentId: studentID,
      // A refused choice leaves the earlier target in place. While no current class is set, there
      // is nothing to compare with and the choice is accepted.
      callback: (next) => (next.value === form.values.now?.value ? toastShort(SAME_CLASS) : form.set({ next })),
    });
  const field = (name: 'now' | 'next', title: string, prompt: string, onPress: () => void) => {
    const chosen = form.values[name];
    return (
      <FieldFrame title={title} required message={form.errorOf(name)}>
        <ValueLine name={title} text={chosen?.label ?? prompt} isPlaceholder={!chosen} onPress={onPress} />
      </FieldFrame>
    );
  };

  return (
    <FormPage form={form} title="转班级" action={QKI18n.get('Post')} cancels>
      <FieldGroup>
        {field('now', '当前班级', '请选择当前班级', chooseNow)}
        {field('next', '转班为', '请选择转入班级', chooseNext)}
      </FieldGroup>
      <Attachments form={form} />
    </FormPage>
  );
}
