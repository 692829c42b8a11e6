import { useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { Tap } from '@/common/controls';
import { actionSheet, alert, holdScreen, Toast, toast, toastShort } from '@/common/dialog';
import { FieldFrame, FieldGroup, FormField, FormPage } from '@/common/form';
import { useSave, useSingleFlight, useUnsaved } from '@/common/hooks';
import { usePhotos } from '@/common/media';
import type { ScreenProps } from '@/common/navigation';
import { PeopleField } from '@/common/people';
import { Picture } from '@/common/theme';
import { RichTextField } from '@/common/web/editor';
import type { RootState } from '@/core/store';
import { look } from '../parts/look';
import { AttachmentLines } from './AttachmentLines';
import { type Attachment, bodyOf, isEmpty, type Letter, letterOf, missingIn } from './letter';
import { DRAFTS } from './mail';
import { mailSaver } from './mailSaver';
import { useDrafts } from './useDrafts';

const EDITED_AFTER_FOCUS_MS = 1000;

/** The form for a new mail, a reply or a draft. */
export function EmailEdit({ params }: ScreenProps<'EmailEdit'>) {
  const { op, row, isEdit, tab, reload } = params;
  const me = useSelector((state: RootState) => state.user.userInfo?.uid ?? '');
  const draft = op === 'Create' ? undefined : row?.item;
  const [saver] = useState(() => mailSaver(draft));
  /** Saves the draft and reloads the list of drafts, which is outdated then even if the response is lost. */
  const keep: typeof saver.keep = (...letter) => {
    const saving = saver.keep(...letter);
    if (tab === DRAFTS) reload?.(saving);
    return saving;
  };
  const [letter, setLetter] = useState(() => letterOf(params, me));
  const [edited, setEdited] = useState(false);
  const [tried, setTried] = useState(false);
  // If sending had to wait for an upload, the latest version of the mail is sent.
  const newest = useRef(letter);
  const change = (changes: Partial<Letter>) => {
    newest.current = { ...newest.current, ...changes };
    setLetter(newest.current);
    setEdited(true);
  };

  /** Saves the draft that the user asked for; resolves to true if the form can be closed without losing anything. */
  const keepDraft = async () => {
    if (isEmpty(newest.current)) {
      toastShort('没有可以保存的内容');
      return false;
    }
    if (!(await sender.settled())) return false;
    const reply = await holdScreen(keep(bodyOf(newest.current, 0), 'asked'), '保存中');
    if (reply && !reply.ok) {
      drafts.failed();
      toast(reply.message);
    } else {
      Toast.success('已保存到草稿箱');
      if (tab !== DRAFTS) reload?.();
    }
    return reply?.ok ?? true;
  };
  const close = useUnsaved(edited && !isEmpty(letter), undefined, async (): Promise<boolean> => {
    // The mail is waiting for an upload and will be sent: the dialog would still be open afterwards.
    if (sender.saving) return false;
    const keeps = await alert('提示', '是否保存到草稿箱？', [{ text: '不保存' }, { text: '保存' }]);
    return keeps === 0 || (keeps === 1 && keepDraft());
  });
  const [cancel] = useSingleFlight(async () => {
    const chosen = edited ? await actionSheet({ options: ['保存草稿', '返回', '取消'], dismissable: false }) : 1;
    if (chosen === 1 || (chosen === 0 && (await keepDraft()))) close();
  });

  const sender = useSave({
    check: () => {
      const problem = missingIn(newest.current);
      setTried(true);
      if (problem) toastShort(problem[1]);
      return !problem;
    },
    save: () => saver.send(bodyOf(newest.current, 1)),
    waiting: '发送中...',
    done: '发送成功',
    saved: () => {
      close();
      reload?.();
    },
    // Another device may have sent or deleted the draft, which is still in the list.
    refused: ({ unanswered }) => unanswered || reload?.(),
    unsure: () => reload?.(),
  });

  const isGettingPhoto = useRef(false);
  const photos = usePhotos<Attachment>({
    photos: letter.attachFileList,
    onChange: (attachFileList) => change({ attachFileList }),
    target: { functionType: 'DRFiles' },
    toPhoto: ({ url, type, name }) => ({ RelativeUrl: url, DocType: type, FileName: name }),
    identity: (file) => file.RelativeUrl,
    hold: sender.hold,
    onBusy: (busy) => {
      isGettingPhoto.current = busy;
    },
  });
  const drafts = useDrafts({
    keep,
    look: saver.look,
    letter,
    isStored: Boolean(draft?.SendId),
    isPicking: () => isGettingPhoto.current && !photos.progress,
    isUploading: Boolean(photos.progress),
    isSending: sender.saving,
    onPutAway: close,
  });

  const problem = tried ? missingIn(letter) : undefined;
  const errorOf = (field: keyof Letter) => (problem?.[0] === field ? problem[1] : undefined);
  return (
    <FormPage form={{ ...sender, cancel }} title="编辑邮件" action="发送" cancels={op === 'Create' || isEdit}>
      <FieldGroup>
        <PeopleField
          title="收件人"
          required
          pickerTitle="添加收件人"
          people={letter.to}
          message={errorOf('to')}
          onChange={(to) => change({ to })}
        />
        <PeopleField
          title="抄送人"
          pickerTitle="添加抄送人"
          people={letter.copies}
          onChange={(copies) => change({ copies })}
        />
        <FormField
          isNeed
          textTitle="主题"
          placeholderText="请录入主题"
          maxLength={200}
          value={letter.BoxTitle}
          error={errorOf('BoxTitle')}
          onChangeText={(BoxTitle) => change({ BoxTitle })}
        />
        <FieldFrame title="图片">
          <AttachmentLines files={letter.attachFileList} onRemove={photos.remove} />
          <Tap style={[look.line, styles.add]} onPress={() => void photos.add()}>
            <Picture name="icons.recruit_add" size={20} />
            <Text style={look.action}>{photos.progress ? `${photos.progress.count}上传中...` : '添加图片'}</Text>
          </Tap>
        </FieldFrame>
      </FieldGroup>
      <FieldGroup>
        <RichTextField
          title="正文"
          required
          placeholder="请输入邮件内容..."
          message={errorOf('BoxContent')}
          startHtml={letter.BoxContent}
          onChange={(BoxContent) => change({ BoxContent })}
          onFocus={() => setTimeout(() => setEdited(true), EDITED_AFTER_FOCUS_MS)}
        />
      </FieldGroup>
    </FormPage>
  );
}

const styles = StyleSheet.create({ add: { alignSelf: 'flex-start', minHeight: 40 } });
