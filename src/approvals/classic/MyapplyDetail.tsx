import { useEffect } from 'react';
import { useBackKey } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { markRead } from '@/core/unread';
import { ApplicationPage, useApplication } from './ApplicationPage';

/** A read-only application. Going back also closes the form in which it was just created. */
export function MyapplyDetail({ navigation, params }: ScreenProps<'MyapplyDetail'>) {
  const { go_back_key } = params;
  const opened = useApplication(params);
  const id = opened.isStored ? undefined : opened.application?.ApplyID;
  useEffect(() => {
    if (id) void markRead(5, id);
  }, [id]);
  const leave = () => navigation.goBack(go_back_key);
  useBackKey(leave);
  return <ApplicationPage {...opened} onBack={leave} />;
}
