import { alert } from '@/common/dialog';
import { reportError } from '@/core/actions/common';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';

/** What becomes of an error that nothing caught: the main server and the user hear of it, and the app goes on. */
export function tellOfError(error: unknown) {
  const { result, message, stack }: Wire = error ?? {};
  // The reply of a request whose failure nobody took up: no fault of the app.
  if (result === false) return;
  const text = String(message ?? error ?? '');
  if (text.toLowerCase().includes('network')) return;
  console.error('Uncaught:', text);
  // Its own failure ends here. Uncaught it would be reported again, offline without end.
  reportError(String(stack ?? text)).catch(() => undefined);
  alert(QKI18n.get('tip'), `${QKI18n.get('UnknowAppError')}'${text}'`, [{ text: 'OK' }]);
}
