import { alert } from '@/common/dialog';
import { reportError } from '@/core/actions/common';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';

/** Handles uncaught errors: reports them to the main server, and shows a dialog. */
export function handleError(error: unknown) {
  const { result, message, stack }: Wire = error ?? {};
  // The reply of a failed request that nobody handled, not a bug in the app.
  if (result === false) return;
  const text = String(message ?? error ?? '');
  if (text.toLowerCase().includes('network')) return;
  console.error('Uncaught:', text);
  // Must not reject: an uncaught failure would be reported again, for ever while offline.
  reportError(String(stack ?? text)).catch(() => undefined);
  alert(QKI18n.get('tip'), `${QKI18n.get('UnknowAppError')}'${text}'`, [{ text: 'OK' }]);
}
