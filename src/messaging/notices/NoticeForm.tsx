import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconCheckbox } from '@/common/controls';
import { FieldFrame, FieldGroup, FormField, FormPage, useForm } from '@/common/form';
import { AttachmentList, PhotoGrid, usePhotos } from '@/common/media';
import { PeopleField } from '@/common/people';
import { space } from '@/common/theme';
import { RichTextField } from '@/common/web/editor';
import { notice_Save } from '@/core/actions/notice';
import { QKI18n } from '@/core/text';
import { refreshHomeMessage } from '@/core/unread';
import { sameValue } from '@/core/utils/values';
import { NoticeRecipientPicker } from './NoticeRecipientPicker';
import { attachmentOfNotice, type Notice, type NoticeFile } from './notice';
import { missingIn, noticeToSave, valuesOf } from './noticeToSave';
import { choiceOf, recipientsOf, recipientsText } from './recipients';

interface Props {
  /** Absent for a new notice. */
  notice?: Notice;
  /** Called after a save, or when the response to one was lost. */
  onChanged: () => void;
  onClose: () => void;
}

/** The form covers the screen: render it only while it is open. */
export function NoticeForm({ notice, onChanged, onClose }: Props) {
  const [picking, setPicking] = useState(false);
  const form = useForm({
    start: () => valuesOf(notice),
    missing: missingIn,
    save: (values) => notice_Save(noticeToSave(values, notice)),
    done: 'PostSuccess',
    saved: () => {
      onChanged();
      refreshHomeMessage();
    },
    unsure: onChanged,
    onClose,
  });
  const { values, set } = form;
  const photos = usePhotos<NoticeFile>({
    photos: values.files,
    onChange: (files) => set({ files }),
    target: { path: 'Notice/UploadNoticeFiles', numbered: true, terse: true },
    several: true,
    pick: { camera: { crop: { width: 640, height: 640 } } },
    hold: form.hold,
  });

  return (
    <FormPage form={form} title={`${QKI18n.get(notice ? '编辑' : 'Create')}通知消息`} action={QKI18n.get('Post')}>
      <FieldGroup>
        <PeopleField
          title={QKI18n.get('Recipient')}
          required
          people={values.ReceiveType ? [{ value: values.ReceiveParam, label: recipientsText(values) }] : []}
          message={form.errorOf('ReceiveType')}
          onAdd={() => setPicking(true)}
        />
        <FormField
          isNeed
          textTitle={QKI18n.get('Title')}
          placeholderText={QKI18n.get('PleaseTitle')}
          maxLength={20}
          {...form.text('Title')}
        />
        <FieldFrame>
          <IconCheckbox
            label="工作台显示为红色"
            size={20}
            checked={sameValue(values.IsImportant, 1)}
            onChange={(checked) => set({ IsImportant: Number(checked) })}
          />
        </FieldFrame>
        <FieldFrame title="附件">
          <AttachmentList
            noAction
            hideLable
            files={values.files.map(attachmentOfNotice)}
            deleteFile={({ fullUrl }) => photos.remove({ image_url: fullUrl })}
          />
          <View style={styles.add}>
            <PhotoGrid photos={[]} onAdd={() => void photos.add()} progress={photos.progress} columns={5} />
          </View>
        </FieldFrame>
      </FieldGroup>
      <FieldGroup>
        <RichTextField
          title="通知内容"
          required
          placeholder="请输入通知内容..."
          message={form.errorOf('Content')}
          startHtml={values.Content}
          onChange={(Content) => set({ Content })}
        />
      </FieldGroup>
      {picking && (
        <NoticeRecipientPicker
          ReceiveData={choiceOf(values)}
          viewEditCallback={(choice) => {
            setPicking(false);
            if (choice) set(recipientsOf(choice));
          }}
        />
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({ add: { marginVertical: space.s } });
