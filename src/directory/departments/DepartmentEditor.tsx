/*
 * Edits a department, replaces its picture and deletes it. Two separate flows share the callbacks
 * of the owner: the form validates and saves the values, while removal asks for confirmation and
 * then deletes. A new picture is uploaded at once, but becomes part of the department with the
 * next save, because its address is just another form value until then.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { QKButton, RadioGroup, Tap } from '@/common/controls';
import { toastSuccess } from '@/common/dialog';
import { FieldFrame, FieldGroup, FormField, FormPage, useForm } from '@/common/form';
import { useSave, useSingleFlight } from '@/common/hooks';
import { addPhotos } from '@/common/media';
import { DepartmentTreePicker, useDepartmentTree } from '@/common/pickers';
import { QKColors, radius, space, tone } from '@/common/theme';
import { departmentDelete, departmentSave } from '@/core/actions/organisation';
import { QKI18n } from '@/core/text';
import { NO_ID } from '@/core/utils/values';
import type { OpenedDepartment } from '../types';
import { problemOf, regions, startOf } from './departmentForm';
import { Banner } from './parts';

interface Props {
  currentDataModel: OpenedDepartment;
  /** Called after a save or a delete, or when the response to one was lost: the department is outdated then. */
  onChanged: () => void;
  /**
   * Takes the editor off the screen; the owner decides what happens afterwards.
   */
  onClose: () => void;
}

/**
 * The chosen value is written to Status as it is, so these strings are what the form holds. The
 * region below is converted with String first.
 */
const states = [
  { label: '启用', value: '1' },
  { label: '停用', value: '0' },
];
const PICTURES = { path: 'Admin/UploadFile?functionType=CourseFiles', numbered: true };

export function DepartmentEditor({ currentDataModel: department, onChanged, onClose }: Props) {
  // The parent is labelled by ParentName. If that is empty, a ParentID equal to NO_ID reads 无 and
  // any other one 所属上级.
  const { DepartmentID, ParentID, ParentName } = department;
  const tree = useDepartmentTree();
  // Kept beside the form because the preview needs the full address, while the form stores the
  // shorter-named url of the same upload. Both must be updated together, or the banner and the
  // saved picture would differ.
  const [picture, setPicture] = useState(department.DepartmentImageAllPath);
  const form = useForm({
    // The form works on values derived by startOf, so the department passed in is not edited in
    // place.
    start: () => startOf(department),
    missing: problemOf,
    save: departmentSave,
    done: '保存成功',
    saved: onChanged,
    unsure: onChanged,
    onClose,
  });
  const removal = useSave({
    question: () => ({ title: '是否删除此部门?', message: '点击确认删除此部门!否则点击取消！', destructive: true }),
    isDeletion: true,
    // A department without an id has nothing to delete, so no request is made. The delete button
    // is hidden in that case too.
    save: () => (DepartmentID ? departmentDelete(DepartmentID) : undefined),
    done: '删除成功',
    failed: '请求失败',
    // Both calls happen in one go: the owner notes that the department is outdated and also
    // unmounts the editor. When the response was lost, onChanged alone is called.
    saved: () => {
      onChanged();
      onClose();
    },
    unsure: onChanged,
  });
  const { values, set, text, errorOf } = form;
  // Destructuring takes the first of the uploaded photos, as a department has a single banner
  // picture.
  const [changePicture] = useSingleFlight(async () => {
    const [uploaded] = await addPhotos(PICTURES, {
      crop: { width: 1024, height: 530 },
      sourceNames: ['take_photo', 'Select_local_photo'],
    });
    // With no uploaded photo, the old picture and the form values stay untouched and no success
    // message appears.
    if (!uploaded) return;
    toastSuccess('上传成功');
    setPicture(uploaded.fullUrl);
    set({ DepartmentImage: uploaded.url });
  });

  return (
    <FormPage form={form} title={`${QKI18n.get('Edit')}部门`}>
      <Tap style={styles.picture} onPress={changePicture}>
        <Banner picture={picture}>
          <View style={styles.shade}>
            <Text style={styles.change}>点击更换部门图片</Text>
          </View>
        </Banner>
      </Tap>
      <FieldGroup>
        <FormField textTitle="部门名称" placeholderText="请输入部门名称" isNeed {...text('DepartmentName')} />
        <DepartmentTreePicker
          formLabel="所属上级"
          isRequired
          departmentItems={tree}
          value={{ value: ParentID, label: ParentName || (ParentID === NO_ID ? '无' : '所属上级') }}
          onChange={({ value }) => set({ ParentID: value })}
          error={errorOf('ParentID')}
        />
        <FormField
          type="textArea"
          textTitle="部门简介"
          placeholderText="请输入部门简介..."
          isNeed
          maxLength={1000}
          {...text('DeptDescribe')}
        />
        <FieldFrame title="属地" required message={errorOf('Region')}>
          <RadioGroup
            label="属地"
            options={regions}
            value={values.Region}
            onChange={(code) => set({ Region: String(code) })}
          />
        </FieldFrame>
        <FieldFrame title="当前状态" required message={errorOf('Status')}>
          <RadioGroup label="当前状态" options={states} value={values.Status} onChange={(Status) => set({ Status })} />
        </FieldFrame>
      </FieldGroup>
      {!!DepartmentID && <QKButton look="danger" caption="删除此部门" onPress={removal.submit} />}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  picture: { overflow: 'hidden', borderRadius: radius.m },
  shade: {
    position: 'absolute',
    bottom: space.m,
    paddingHorizontal: space.m,
    borderRadius: radius.round,
    backgroundColor: tone.mask,
  },
  change: { fontSize: 14, lineHeight: 30, color: QKColors.lightText },
});
