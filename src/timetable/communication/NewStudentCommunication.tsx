/*
 * Translates one record between a row of the list and the items of a general form, which serves
 * for adding, viewing and editing alike. A new record starts with today's date and the user's
 * name; an existing one opens as a view. `useFollowedRow` supplies the row, and `formOf` brings it
 * into the form's shape whether it was prepared by the screen that opened this one or has the
 * student's id as a plain value. A save sends the fields back in the server's shape, and
 * `callback` then tells the opener to reload.
 */
import { useSelector } from 'react-redux';
import { type ConfigFieldItem, ConfigForm, fieldValues } from '@/common/form/config';
import { useFollowedRow } from '@/common/list';
import type { ScreenProps } from '@/common/navigation';
import type { RootState } from '@/core/store';
import type { Wire } from '@/core/types';
import { today } from '@/core/utils/dates';
import { jsonList, sameValue } from '@/core/utils/values';
import { deleteCommunication, saveCommunication } from '../operations';

const validation = { required: true };

/**
 * Built anew for each render, since `isFromStudent` decides whether the student can be changed.
 */
const fields = (isFromStudent?: boolean): ConfigFieldItem[] => [
  { field: 'RecordDate', type: 'date', label: '沟通时间', placeholder: '请选择', validation },
  {
    field: 'StudentID',
    type: 'student-select',
    label: '学生',
    placeholder: '请选择学生',
    validation,
    onlyView: isFromStudent,
    // Another student brings another contact person. Without one the field is emptied, so that the
    // former student's parent isn't saved with the new student. The item is changed in place, in
    // the form's own `items`.
    onChange: ({ originData }, items) => {
      const parent = items.find(({ field }) => field === 'Fmather');
      if (parent) parent.value = originData?.studentInfo?.ContactPerson ?? '';
    },
  },
  { field: 'Fmather', type: 'input', label: '家长', placeholder: '请输入家长姓名', isPerson: true },
  { field: 'InfoContent', type: 'textarea', label: '沟通内容', placeholder: '请输入沟通内容', validation },
  { field: 'CommonImg', type: 'file', label: '上传图片', placeholder: '请上传图片文件' },
  { field: 'Name', type: 'input', label: '沟通人', placeholder: '请选择沟通人', onlyView: true },
];

/** The form's values for a row of the list, which has the student's id and name apart. */
const formOf = (row: Wire) =>
  row.StudentID && typeof row.StudentID !== 'object'
    ? { ...row, StudentID: { label: row.StudentName, value: row.StudentID }, RecordDate: row.RecordDateStr }
    : row;

/** Adds, shows, edits and deletes the record of one conversation with a student's family. */
export function NewStudentCommunication({ params }: ScreenProps<'NewStudentCommunication'>) {
  const { mode, isFromStudent, callback } = params;
  const user = useSelector((state: RootState) => state.user.userInfo);
  const isNew = mode === 'new';
  const [row, state] = useFollowedRow(params.data, params.list);
  const data = formOf(row);
  // Governs both editing and deleting. A new record lacks the mark, so `showEdit` also asks for
  // `isNew`, while deleting stays unavailable.
  const isEditor = sameValue(data.IsEditor, 1);
  return (
    <ConfigForm
      formTitle={isNew ? '新增沟通记录' : '详情'}
      formItems={fields(isFromStudent)}
      values={{
        RecordDate: isNew ? today() : data.RecordDate,
        StudentID: data.StudentID,
        Fmather: data.ContactPerson || (isNew ? '' : data.Fmather),
        InfoContent: isNew ? '' : data.InfoContent,
        CommonImg: jsonList(data.CommonImg),
        Name: isNew ? user?.realname : data.Teacher,
      }}
      fileSchema="DRFiles"
      isView={!isNew}
      state={state}
      showEdit={isNew || isEditor}
      // The user who saves a record becomes its teacher.
      onEdit={(items) => Object.assign(items.find(({ field }) => field === 'Name') ?? {}, { value: user?.realname })}
      onSubmit={(items) => {
        // Undoes what `values` did: the student's option shrinks to its id, and the pictures
        // become JSON text again. `RecordID` is undefined if `data` came empty, as it does for a
        // new record from the list.
        const { InfoContent, RecordDate, Fmather, CommonImg, StudentID } = fieldValues(items);
        return saveCommunication({
          TeacherID: user?.uid,
          InfoContent,
          RecordDate,
          Fmather,
          CommonImg: JSON.stringify(CommonImg),
          StudentID: StudentID?.value || undefined,
          RecordID: data.RecordID,
        });
      }}
      onDelete={isEditor ? () => deleteCommunication(data.RecordID) : undefined}
      deleteQuestion={{
        title: 'DeleteConfirmTitle',
        message: 'DeleteConfirmContent',
        buttons: ['Cancel', 'OK'],
        destructive: true,
      }}
      onChanged={() => callback?.(true)}
    />
  );
}
