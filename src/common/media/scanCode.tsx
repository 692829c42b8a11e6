import { ask } from '@/common/dialog';
import { later } from '../later';
import { askPermission } from './permission';

const QrScanner = later(() => import('./QrScanner').then((m) => m.QrScanner));

/** Lets the user scan a QR code and gives its text. undefined: the user changed their mind or the app has no camera. */
export async function scanCode(): Promise<string | undefined> {
  if (!(await askPermission('camera'))) return undefined;
  return ask<string>((answer) => <QrScanner onDone={answer} />, { from: 'full', label: '扫一扫' });
}
