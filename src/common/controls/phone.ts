import { actionSheet, alert, Toast } from '@/common/dialog';
import { QKI18n } from '@/core/text';
import { copyText } from '@/platform/clipboard';
import { dial } from '@/platform/links';

/** Opens the dialler for a URL such as "tel:13800000000". */
export async function onCallMe(address: string) {
  if (!(await dial(address.replace(/^tel:/, '')))) alert('', '您手机没有呼叫电话功能！');
}

export async function onCopy(text: string) {
  if (!(await copyText(text))) Toast.fail('复制失败');
}

/** Lets the user call or copy the number. */
export async function RenderCopyTelButton(phone: string) {
  const chosen = await actionSheet({ options: ['呼叫', '复制号码', 'Cancel'].map(QKI18n.get) });
  if (chosen === 0) setTimeout(() => onCallMe(`tel:${phone}`), 200);
  if (chosen === 1) await onCopy(phone);
}
