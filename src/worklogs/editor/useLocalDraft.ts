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
    /** Marks the form as changed, so that it will be stored. */
    changed() {
      isChanged = true;
    },
    store() {
      if (isChanged && !ended && isSameLogin()) run(draftSave(current()));
      isChanged = false;
    },
    forget: () => isSameLogin() && run(draftDelete(current())),
    /** Deletes the local draft and stores no further one. */
    end() {
      ended = true;
      run(draftDelete(current()));
    },
  };
}

/**
 * Stores the changed form on the device every two seconds and when the app goes to the background, in case the app is
 * killed. When the editor closes, the copy is kept for the next new log if `keepsInput`, else deleted.
 */
export function useLocalDraft(current: () => LogForm, keepsInput: boolean) {
  const [draft] = useState(() => localDraft(current));
  const left = useEffectEvent(() => (keepsInput ? draft.store() : draft.forget()));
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
