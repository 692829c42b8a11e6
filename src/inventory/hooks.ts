import { Toast } from '@/common/dialog';
import type { PickerOption } from '@/common/form';
import { useLatest, useSingleFlight } from '@/common/hooks';
import type { Outcome } from '@/core/reply';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import type { Id } from './operations';

/** The selected option of a stored document, if it contains both name and id. */
export const storedChoice = (label?: string, value?: Id): PickerOption | undefined =>
  label && value !== undefined ? { label, value } : undefined;

/** Loads a complete document and then opens it. Further taps are ignored meanwhile. */
export function useOpenDocument(load: (id: Id) => Promise<Outcome>, open: (document: Wire) => void) {
  const latest = useLatest();
  const [fetchAndOpen] = useSingleFlight(async (id: Id) => {
    Toast.loading(QKI18n.get('Loading'));
    const reply = await latest(load(id).finally(Toast.hide));
    if (reply?.ok && reply.data) open(reply.data);
    else if (reply) Toast.info('打开页面时发生错误');
  });
  return fetchAndOpen;
}
