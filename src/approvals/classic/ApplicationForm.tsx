/*
 * Wraps the fields of one type of application in a complete form. The type supplies its empty
 * fields, its check and the conversion to a request body; this component adds the pictures and the
 * approver to each of these steps. After saving, it opens the new application or goes back.
 */
import type { ReactNode } from 'react';
import { toastSuccess } from '@/common/dialog';
import { FieldGroup, type Form, FormPage, useForm } from '@/common/form';
import { useNavigation } from '@/common/navigation';
import type { Colleague } from '@/common/people';
import { type ExApply, ex_SaveEX } from '@/core/actions/approvals';
import type { UploadedFile } from '@/core/media';
import type { Check } from './checks';
import { HandlerField, PicturesField, storedPictures } from './fields';

interface Common {
  uploadFiles: UploadedFile[];
  /**
   * Missing until the user has chosen somebody.
   */
  OperationUser?: Colleague;
}

interface Props<Part extends object> {
  /** The initial, empty fields of this type of application. */
  start: Part;
  check: Check<Part>;
  /**
   * Leaves out the two properties that are added when saving.
   */
  toBody: (part: Part) => Omit<ExApply, 'EXFiles' | 'OperationUserID'>;
  children: (form: Form<Part>) => ReactNode;
}

/** What the forms of the three applications share: pictures, the first approver, and opening the saved application. */
export function ApplicationForm<Part extends object>({ start, check, toBody, children }: Props<Part>) {
  const navigation = useNavigation();
  const form = useForm<Common>({
    start: { ...start, uploadFiles: [] },
    // The fields of the type come first: the approver is only asked for when check returns null or
    // undefined. With an approver chosen, the result is false.
    missing: (values) =>
      (check(values as Part) as never) ?? (!values.OperationUser && ['OperationUser', '请选择审批人']),
    // Taking out the two shared values leaves the fields of the type for toBody. The approver is
    // asserted to exist because the check above demands one.
    save: ({ uploadFiles, OperationUser, ...part }) =>
      ex_SaveEX({
        ...toBody(part as Part),
        EXFiles: storedPictures(uploadFiles),
        OperationUserID: OperationUser!.value,
      }),
    stays: true,
    unsure: undefined,
    // The detail screen receives the key of this screen as go_back_key.
    saved: ({ data }) => {
      if (data?.data?.ApplyID)
        return navigation.navigate('MyapplyDetail', { dataModel: data.data, go_back_key: navigation.state.key });
      // Saved, but the response doesn't contain the application, so its detail can't be opened.
      toastSuccess('提交成功');
      navigation.goBack();
    },
  });
  const { uploadFiles, OperationUser } = form.values;
  return (
    <FormPage form={form} action="提交" atFoot>
      <FieldGroup>{children(form as unknown as Form<Part>)}</FieldGroup>
      <FieldGroup>
        <PicturesField photos={uploadFiles} onChange={(photos) => form.set({ uploadFiles: photos })} hold={form.hold} />
      </FieldGroup>
      <FieldGroup>
        <HandlerField
          value={OperationUser}
          onChange={(person) => form.set({ OperationUser: person })}
          error={form.errorOf('OperationUser')}
        />
      </FieldGroup>
    </FormPage>
  );
}
