import { useEffect, useEffectEvent, useState } from 'react';
import { toastShort } from '@/common/dialog';
import { useLatest } from '@/common/hooks';
import { useNavigation } from '@/common/navigation';
import { zixun_GetByID } from '@/core/actions/news';
import { call } from '@/core/operation';
import type { Information } from './records';

/** The whole record of an item; `listed` stands in until it is there. The screen closes when the item is gone. */
export function useInformation(informationID: string, listed?: Information) {
  const navigation = useNavigation();
  const [item, setItem] = useState(listed);
  const [failure, setFailure] = useState('');
  const latest = useLatest();

  const reload = async () => {
    setFailure('');
    const reply = await latest(call(zixun_GetByID({ informationID })));
    if (!reply) return;
    if (!reply.ok) return item ? toastShort(reply.message) : setFailure(reply.message);
    if (reply.data?.data?.id) return setItem(reply.data.data);
    toastShort('此资讯已删除了');
    navigation.goBack();
  };
  const open = useEffectEvent(reload);
  useEffect(() => void open(), []);

  const change = (changes: Partial<Information>) => setItem((shown) => shown && { ...shown, ...changes });
  return { item, failure, reload, change };
}
