import { useEffect, useEffectEvent, useState } from 'react';
import { draftDelete, draftSave } from '@/core/actions/worklogs';
import { rememberLogin } from '@/core/config';
import { run } from '@/core/operation';
import { onBackground } from '@/platform/appState';
import type { LogForm } from './logForm';

const STORE_EVERY_MS = 2000;

function localDraft(current: () => LogForm) {
  const isSameLogin = rememberLogin();
  let isChanged = false;
  let ended = false;
  return {
    /** It will be stored. */
    changed() {
      isChanged = true;
    },
    store() {
      if (isChanged && !ended && isSameLogin()) run(draftSave(current()));
      isChanged = false;
    },
    forget: () => isSameLogin() && run(draftDelete(current())),
    /** Deletes it; none is stored after it. */
    end() {
      ended = true;
      run(draftDelete(current()));
    },
  };
}

/**
 * Copies the changed form to the phone, every two seconds and when the user leaves the app, so that it outlives an app
 * that is ended. The copy outlives the editor only when it `waits` there for the next new log.
 */
export function useLocalDraft(current: () => LogForm, waits: boolean) {
  const [draft] = useState(() => localDraft(current));
  const left = useEffectEvent(() => (waits ? draft.store() : draft.forget()));
  useEffect(() => {
    const timer = setInterval(draft.store, STORE_EVERY_MS);
    const stop = onBackground(draft.store);
    return () => {
      clearInterval(timer);
      stop();
      left();
    };
  }, [draft]);
  return draft;
}
