import { useMemo } from 'react';
import { Toast } from '@/common/dialog';
import { awaitedList, type PickerOption } from '@/common/form';
import { useLatest, useSingleFlight } from '@/common/hooks';
import { usePagedList } from '@/common/list';
import type { Outcome } from '@/core/reply';
import { QKI18n } from '@/core/text';
import type { Wire } from '@/core/types';
import { type Id, userList, warehouseList } from './operations';

/** What a picker offers; the picker itself says while it is on its way, or didn't come. */
function useChoices(load: () => Promise<Outcome>, label: string, value: string): PickerOption[] {
  const { rows, state, reload } = usePagedList<Wire>({ load, pageSize: Number.POSITIVE_INFINITY });
  return useMemo(() => {
    if (state === 'loading' || state === 'failed') return awaitedList(state === 'failed' ? reload : undefined);
    return rows.map((row) => ({ label: row[label], value: row[value] }));
  }, [rows, state, reload, label, value]);
}

export const useWarehouses = () => useChoices(warehouseList, 'whName', 'id');
export const useInventoryUsers = () => useChoices(userList, 'name', 'userId');

/** What a stored document has chosen, when it gives both the name and the id. */
export const storedChoice = (label?: string, value?: Id): PickerOption | undefined =>
  label && value !== undefined ? { label, value } : undefined;

/** Fetches a whole document and then opens it; taps in the meantime do nothing. */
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
