import { ask } from '@/common/dialog';
import { QKI18n } from '@/core/text';
import { later } from '../later';
import { askPermission } from './permission';

const QrScanner = later(() => import('./QrScanner').then((m) => m.QrScanner));

/** Lets the user scan a QR code and gives its text. undefined: the user changed their mind or the app has no camera. */
export async function scanCode(): Promise<string | undefined> {
  if (!(await askPermission('camera'))) return undefined;
  return ask<string>((answer) => <QrScanner onDone={answer} />, { from: 'full', label: QKI18n.get('扫一扫') });
}
