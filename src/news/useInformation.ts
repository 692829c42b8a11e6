import { useRef, useState } from 'react';
import { toastAfterwards, toastShort } from '@/common/dialog';
import { useLatest, useOnOpen } from '@/common/hooks';
import { useNavigation } from '@/common/navigation';
import { reloadInformation, zixun_GetByID } from '@/core/actions/news';
import { call } from '@/core/operation';
import type { Information } from './records';

/** Loads the complete record of an item; `listed` is shown until then. The screen closes if the item was deleted. */
export function useInformation(informationID: string, listed?: Information) {
  const navigation = useNavigation();
  const [item, setItem] = useState(listed);
  const [failure, setFailure] = useState('');
  const latest = useLatest();
  const asking = useRef(false);
  const wasLoaded = useRef(false);

  const reload = async () => {
    setFailure('');
    asking.current = true;
    const load = wasLoaded.current ? reloadInformation : zixun_GetByID;
    const reply = await latest(call(load({ informationID })));
    if (!reply) return;
    asking.current = false;
    if (!reply.ok) return item ? toastAfterwards(reply.message, () => true) : setFailure(reply.message);
    if (reply.data?.data?.id) {
      wasLoaded.current = true;
      return setItem(reply.data.data);
    }
    toastShort('此资讯已删除了');
    navigation.goBack();
  };
  useOnOpen(reload);

  const change = (changes: Partial<Information>) => {
    setItem((shown) => shown && { ...shown, ...changes });
    // A pending request may return the record as it was before the change, so it is repeated.
    if (asking.current) reload();
  };
  return { item, failure, reload, change };
}
