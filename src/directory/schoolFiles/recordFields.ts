import type { ConfigFieldItem } from '@/common/form/config';
import { type StoredAttachment, toItems, toStored } from '@/common/media';
import type { Wire } from '@/core/types';

/** A required field. The placeholder contains its label, or `asked` if given. */
export const required = (
  field: string,
  type: ConfigFieldItem['type'],
  label: string,
  asked = label,
): ConfigFieldItem => ({
  field,
  type,
  label,
  placeholder: `${type === 'date' || type === 'select' ? '请选择' : '请输入'}${asked}`,
  validation: { required: true },
});

/** Recordings and files can't be added in the app. An edit hides them, but keeps them. */
export const attachmentFields: ConfigFieldItem[] = [
  { field: 'ImageField', type: 'file', label: '图片', placeholder: '请上传图片文件' },
  { field: 'VoiceField', type: 'file', label: '音频', placeholder: '请上传音频文件', onlyView: true },
  { field: 'AttachmentField', type: 'file', label: '附件', placeholder: '请上传附件', onlyView: true },
];

export const attachmentValues = (stored?: StoredAttachment[]) => ({
  ImageField: toItems(stored, 'image'),
  VoiceField: toItems(stored, 'voice'),
  AttachmentField: toItems(stored).filter(({ DocType }) => DocType !== 'image' && DocType !== 'voice'),
});

/** Sends all attachments as `name`, and again as `ImageField`. */
export function attachmentBody({ ImageField = [], VoiceField = [], AttachmentField = [] }: Wire, name: string) {
  const voices = toStored(VoiceField);
  const files = toStored(AttachmentField);
  const all = [...toStored(ImageField, 'image'), ...voices, ...files];
  return { ImageField: all, VoiceField: voices, AttachmentField: files, [name]: all };
}
