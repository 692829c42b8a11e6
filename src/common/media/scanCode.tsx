import { ask } from '@/common/dialog';
import { later } from '../later';
import { askPermission } from './permission';

const QrScanner = later(() => import('./QrScanner').then((m) => m.QrScanner));

/** Lets the user scan a QR code. Resolves to its text, or to undefined if cancelled or not permitted. */
export async function scanCode(): Promise<string | undefined> {
  if (!(await askPermission('camera'))) return undefined;
  return ask<string>((answer) => <QrScanner onDone={answer} />, { from: 'full', label: '扫一扫' });
}
