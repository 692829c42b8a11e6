import { useRef, useState } from 'react';
import { toastShort } from '@/common/dialog';
import { useLatest, useOnOpen } from '@/common/hooks';
import { useNavigation } from '@/common/navigation';
import { zixun_GetByID } from '@/core/actions/news';
import { call } from '@/core/operation';
import type { Information } from './records';

/** Loads the complete record of an item; `listed` is shown until then. The screen closes if the item was deleted. */
export function useInformation(informationID: string, listed?: Information) {
  const navigation = useNavigation();
  const [item, setItem] = useState(listed);
  const [failure, setFailure] = useState('');
  const latest = useLatest();
  const asking = useRef(false);

  const reload = async () => {
    setFailure('');
    asking.current = true;
    const reply = await latest(call(zixun_GetByID({ informationID })));
    if (!reply) return;
    asking.current = false;
    if (!reply.ok) return item ? toastShort(reply.message) : setFailure(reply.message);
    if (reply.data?.data?.id) return setItem(reply.data.data);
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
