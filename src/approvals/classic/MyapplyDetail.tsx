import { useEffect } from 'react';
import { useOnOpen } from '@/common/hooks';
import type { ScreenProps } from '@/common/navigation';
import { markRead } from '@/core/unread';
import { onBackKey } from '@/platform/backKey';
import { ApplicationPage, useApplication } from './ApplicationPage';

/** An application to read. Leaving it also closes the form that it was just filed in. */
export function MyapplyDetail({ navigation, params }: ScreenProps<'MyapplyDetail'>) {
  const { go_back_key } = params;
  const opened = useApplication(params);
  const id = opened.application?.ApplyID;
  useEffect(() => {
    if (id) void markRead(5, id);
  }, [id]);
  // Once, so that what opens later hears the key first.
  useOnOpen(() => {
    if (!go_back_key) return;
    return onBackKey(() => {
      navigation.goBack(go_back_key);
      return true;
    });
  });
  return <ApplicationPage {...opened} onBack={() => navigation.goBack(go_back_key)} />;
}
