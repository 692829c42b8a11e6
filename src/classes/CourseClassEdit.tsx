import { useRef, useState } from 'react';
import { StyleSheet, type TextInput } from 'react-native';
import { QKButton, RadioGroup } from '@/common/controls';
import { isSure, send, toastShort } from '@/common/dialog';
import { ChoiceField, FieldFrame, FieldGroup, FormField, FormScroll } from '@/common/form';
import { useSingleFlight, useUnsaved } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { enabledOrNot } from '@/common/record';
import type { ClassOptions } from '@/common/school';
import { QKColors, space } from '@/common/theme';
import { courseClassSave, type TeachClassInfo } from '@/core/actions/teachClass';
import { QKI18n } from '@/core/text';
import { isValidInteger } from '@/core/utils/checks';
import { sameValue } from '@/core/utils/values';
import { type ClassValues, classToSave, isClassName, missingIn, valuesOf } from './teachClass';

export interface ClassReport {
  is_changed: boolean;
  is_add?: boolean;
}

export interface CourseClassEditParams extends Partial<ClassOptions> {
  /** Without a class the form makes a new one. */
  currentDataModel?: Partial<TeachClassInfo>;
  viewCallback?: (report: ClassReport, saved?: TeachClassInfo) => void;
}

const overwrites = '保存修改，将覆盖之前的信息，确认保存吗？';
const clears = '班级停用后，与此班级相关的排课数据和报名数据会被清除掉，确认保存吗？';

/** Creates a class or changes its main data. */
export function CourseClassEdit({ params }: ScreenProps<'courseClassEdit'>) {
  const { currentDataModel: opened = {}, viewCallback, all_course_list = [] } = params;
  const exists = !!opened.teach_class?.TeachClassID;
  const [first] = useState(() => valuesOf(opened));
  const [values, setValues] = useState(first);
  const [leftPlaces, setLeftPlaces] = useState(false);
  const nameInput = useRef<TextInput>(null);
  const close = useUnsaved(JSON.stringify(values) !== JSON.stringify(first));
  const set = (changes: Partial<ClassValues>) => setValues((old) => ({ ...old, ...changes }));

  const [save, saving] = useSingleFlight(async () => {
    const missing = missingIn(values);
    if (missing) return toastShort(QKI18n.get(missing));
    if (!values.name) return nameInput.current?.focus();
    if (!isClassName(values.name)) return toastShort(QKI18n.get('班级名称只允许包括汉字、字母、数字'));
    if (exists && !(await isSure({ message: sameValue(values.status, 0) ? clears : overwrites }))) return;
    const sent = classToSave(values, all_course_list, opened);
    const { ok, data } = await send(courseClassSave(sent), { done: '保存成功', failed: '调用失败' });
    if (!ok) return;
    viewCallback?.({ is_changed: true, is_add: !exists }, data?.data);
    close();
  });

  return (
    <FormScroll style={styles.page} contentContainerStyle={styles.content}>
      <FieldGroup>
        <ChoiceField
          title="校区"
          data={params.all_school_list}
          value={values.school}
          isNeed
          showSearch
          disabled={exists && !opened.is_class_edit}
          onChange={(school) => set({ school, moved: true })}
        />
        <ChoiceField
          title="学期"
          data={params.all_quarter_list}
          value={values.quarter}
          isNeed
          onChange={(quarter) => set({ quarter })}
        />
        <FormField
          type="selectPicker"
          isNeed
          textTitle={QKI18n.get('课程')}
          placeholderText={QKI18n.get('请选择课程')}
          data={all_course_list}
          cols={2}
          value={values.course}
          extra={opened.CourseLevelName}
          onOk={(course: string[]) => set({ course })}
        />
        <FormField
          isNeed
          inputRef={nameInput}
          textTitle={QKI18n.get('班级名称')}
          placeholderText={QKI18n.get('请输入班级名称')}
          maxLength={50}
          value={values.name}
          onChangeText={(name) => set({ name })}
        />
      </FieldGroup>
      <FieldGroup>
        <FormField
          textTitle={QKI18n.get('人员额度')}
          placeholderText={QKI18n.get('请输入人员额度')}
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
          data={params.all_teacher_list}
          value={values.teacher}
          showSearch
          onChange={(teacher) => set({ teacher })}
        />
        {exists && (
          <FieldFrame title={QKI18n.get('状态')}>
            <RadioGroup
              label={QKI18n.get('状态')}
              options={enabledOrNot}
              value={values.status}
              onChange={(status) => set({ status: Number(status) })}
            />
          </FieldFrame>
        )}
      </FieldGroup>
      <QKButton caption={QKI18n.get('保存')} loading={saving} onPress={save} />
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: QKColors.bodybj },
  content: { padding: space.m, paddingBottom: 60, gap: space.m },
});
