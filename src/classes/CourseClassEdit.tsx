/*
 * Edits the main data of a class, or creates one when it is opened without a class id. The form
 * starts from values derived from the given class, checks them, asks for confirmation if the class
 * exists, and converts them back into a record to save. The outcome goes to the opener as a report
 * that tells a new class from a changed one, so the opener can decide how to refresh its list.
 */
import { useState } from 'react';
import { RadioGroup } from '@/common/controls';
import { ChoiceField, FieldFrame, FieldGroup, FormField, FormPage, useForm } from '@/common/form';
import type { ScreenProps } from '@/common/navigation';
import { enabledOrNot } from '@/common/record';
import { type SchoolOptions, useGivenOptions } from '@/common/school';
import { courseClassSave, type TeachClassInfo } from '@/core/actions/teachClass';
import { QKI18n } from '@/core/text';
import { isValidInteger } from '@/core/utils/checks';
import { sameValue } from '@/core/utils/values';
import { classToSave, levelName, missingIn, valuesOf } from './teachClass';

/**
 * What the opener learns about a change: whether anything may differ, and whether a class was
 * added.
 */
export interface ClassReport {
  is_changed: boolean;
  is_add?: boolean;
}

export interface CourseClassEditParams extends Partial<SchoolOptions> {
  /** Without a class the form makes a new one. */
  currentDataModel?: Partial<TeachClassInfo>;
  /**
   * The saved class is passed along when the reply contains it; it is missing after a save whose
   * response was lost.
   */
  viewCallback?: (report: ClassReport, saved?: TeachClassInfo) => void;
}

const overwrites = '保存修改，将覆盖之前的信息，确认保存吗？';
/**
 * Replaces the usual question when the class is being disabled, because that also removes its
 * schedules and enrolments.
 */
const clears = '班级停用后，与此班级相关的排课数据和报名数据会被清除掉，确认保存吗？';

/** Creates a class or changes its main data. */
export function CourseClassEdit({ params }: ScreenProps<'courseClassEdit'>) {
  const { currentDataModel: opened = {}, viewCallback } = params;
  const { all_school_list, all_quarter_list, all_course_list, all_teacher_list } = useGivenOptions(params);
  // The id decides, not the mere presence of a class: a partly filled class without an id still
  // counts as new. This governs the question, the status field, the lock on the school and the
  // report.
  const exists = !!opened.teach_class?.TeachClassID;
  // Whether the user has left the places field. The error waits for that, so a half-typed number
  // isn't marked, and it disappears again on focus. An empty field is accepted.
  const [leftPlaces, setLeftPlaces] = useState(false);
  const form = useForm({
    start: () => valuesOf(opened),
    missing: missingIn,
    // A new class overwrites nothing and is saved without a question. For an existing one, status
    // 0 brings the stronger warning and any other status the general one.
    question: ({ status }) => exists && { message: sameValue(status, 0) ? clears : overwrites },
    // The opened class goes along with the values, as the fields here cover just a part of a
    // class.
    save: (values) => courseClassSave(classToSave(values, all_course_list, opened)),
    done: '保存成功',
    failed: '调用失败',
    saved: ({ data }) => viewCallback?.({ is_changed: true, is_add: !exists }, data?.data),
    // The class may have been saved although no answer came, so the opener gets the same report
    // but without the saved class.
    unsure: () => viewCallback?.({ is_changed: true, is_add: !exists }),
  });
  const { values, set } = form;

  return (
    <FormPage form={form} atFoot>
      <FieldGroup>
        <ChoiceField
          title="校区"
          data={all_school_list}
          value={values.school}
          error={form.errorOf('school')}
          isNeed
          showSearch
          disabled={exists && !opened.is_class_edit}
          onChange={(school) => set({ school, moved: true })}
        />
        <ChoiceField
          title="学期"
          data={all_quarter_list}
          value={values.quarter}
          error={form.errorOf('quarter')}
          isNeed
          onChange={(quarter) => set({ quarter })}
        />
        <FormField
          type="selectPicker"
          isNeed
          textTitle="课程"
          placeholderText="请选择课程"
          data={all_course_list}
          cols={2}
          value={values.course}
          extra={levelName(all_course_list, values.course, opened)}
          error={form.errorOf('course')}
          onOk={(course: string[]) => set({ course })}
        />
        <FormField isNeed textTitle="班级名称" placeholderText="请输入班级名称" maxLength={50} {...form.text('name')} />
      </FieldGroup>
      <FieldGroup>
        <FormField
          textTitle="人员额度"
          placeholderText="请输入人员额度"
          keyboardType="number-pad"
          maxLength={11}
          value={values.places}
          onChangeText={(places) => set({ places })}
          onFocus={() => setLeftPlaces(false)}
          onBlur={() => setLeftPlaces(true)}
          error={leftPlaces && values.places && !isValidInteger(values.places) ? QKI18n.get('MaxStudents_error') : ''}
        />
        <ChoiceField
          title="负责老师"
          data={all_teacher_list}
          value={values.teacher}
          showSearch
          onChange={(teacher) => set({ teacher })}
        />
        {exists && (
          <FieldFrame title="状态">
            <RadioGroup
              label="状态"
              options={enabledOrNot}
              value={values.status}
              onChange={(status) => set({ status: Number(status) })}
            />
          </FieldFrame>
        )}
      </FieldGroup>
    </FormPage>
  );
}
