/*
 * Holds the shared behaviour of the forms that change a student's enrolment. useChangeForm adds an
 * uploadFiles list to a form's own values, and Attachments uploads pictures and writes them into
 * that list. When the form is sent, the path of the first picture goes to the form's save
 * function. Attachments therefore needs a form made by useChangeForm.
 */
import { StyleSheet } from 'react-native';
import type { Sendable } from '@/common/dialog';
import { FieldFrame, FieldGroup, type Form, useForm } from '@/common/form';
import type { FormOptions } from '@/common/form/useForm';
import { PhotoGrid, usePhotos } from '@/common/media';
import { Picture, space } from '@/common/theme';
import type { ChangeCallback } from './entry';

/** The server's response to an uploaded picture. */
interface Attachment {
  attachment_info?: { FilePath?: string };
  thumb_url?: string;
  biz_id?: string;
}

type WithFiles<Values> = Values & { uploadFiles: Attachment[] };

/**
 * What a form supplies. save may give undefined, which lets a form narrow its optional values with
 * && before building the request.
 */
interface Change<Values> extends Pick<FormOptions<WithFiles<Values>>, 'missing'> {
  start: Values;
  question: (values: Values) => { title: string; message: string; destructive?: boolean };
  save: (values: Values, filePath: string) => Sendable | undefined;
  viewCallback?: ChangeCallback;
}

/** What all forms for a student's changes share: pictures, a confirmation, and repeating the search afterwards. */
export function useChangeForm<Values extends object>({ start, question, save, viewCallback, missing }: Change<Values>) {
  // Used after success and also when the outcome is unsure: the server may have made the change,
  // so the search must be repeated in both cases. The empty entry is harmless, as 'Manage' opens
  // no form.
  const report = () => viewCallback?.('Manage', {}, true);
  return useForm<WithFiles<Values>>({
    start: { ...start, uploadFiles: [] },
    missing,
    // The buttons come after the spread, so they are the same for all these forms.
    question: (values) => ({ ...question(values), buttons: ['Cancel', 'OK'] }),
    // The server accepts only one file.
    save: (values) => save(values, values.uploadFiles[0]?.attachment_info?.FilePath ?? ''),
    done: '提交成功',
    saved: report,
    unsure: report,
  });
}

const target = { path: 'dr/UploadDRFiles?functionType=ChangeCourseFiles', numbered: true };

interface Props<Values> {
  form: Form<WithFiles<Values>>;
  title?: string;
  /** More pictures can be added after the first. */
  keepsAdding?: boolean;
}

export function Attachments<Values extends object>({ form, title = '上传附件', keepsAdding }: Props<Values>) {
  // The pictures live in the form's values and not in local state, so that save can read them.
  const photos = form.values.uploadFiles;
  const { add, remove, progress } = usePhotos<Attachment>({
    photos,
    // TypeScript cannot prove that this object fits a Partial of a generic type, hence the cast.
    onChange: (uploadFiles) => form.set({ uploadFiles } as Partial<WithFiles<Values>>),
    target,
    identity: ({ biz_id }) => biz_id,
    several: true,
    hold: form.hold,
  });
  // Adding is offered while there is neither a picture nor a running upload, or without limit when
  // keepsAdding is set. So one picture normally removes the add button; with keepsAdding a second
  // can follow, and then the hint says that only the first is submitted.
  return (
    <FieldGroup>
      <FieldFrame title={title} hint={photos.length > 1 ? '只有第一张图片会随本次申请提交' : undefined}>
        <PhotoGrid
          photos={photos}
          columns={2}
          aspect={1.4}
          over={({ thumb_url }) => !thumb_url && <Picture name="icons.default_user" size={48} style={styles.standIn} />}
          onRemove={remove}
          onAdd={keepsAdding || !(photos.length || progress) ? () => void add() : undefined}
          progress={progress}
          style={styles.grid}
        />
      </FieldFrame>
    </FieldGroup>
  );
}

/**
 * The margin of -24 is half the icon's size of 48, which centres it on the 50% point.
 */
const styles = StyleSheet.create({
  grid: { paddingVertical: space.s },
  standIn: { position: 'absolute', top: '50%', left: '50%', margin: -24 },
});
