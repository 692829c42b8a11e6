import { useEffect, useState } from 'react';
import { draftDelete, draftSave } from '@/core/actions/worklogs';
import { rememberLogin } from '@/core/config';
import { run } from '@/core/operation';
import type { LogForm } from './logForm';

const DRAFT_EVERY_MS = 2000;

function draftedForm(first: LogForm, draw: (form: LogForm) => void) {
  const isSameLogin = rememberLogin();
  let form = first;
  let is_changed = false;
  let ended = false;
  const edited = new Set<string>();
  const put = (changes: Partial<LogForm>) => {
    form = { ...form, ...changes };
    draw(form);
  };
  return {
    current: () => form,
    /** What the user did. */
    change(changes: Partial<LogForm>) {
      for (const key of Object.keys(changes)) edited.add(key);
      is_changed = true;
      put(changes);
    },
    /** What came from the server. It replaces nothing that the user has changed meanwhile. */
    fill: (loaded: Partial<LogForm>) =>
      put(Object.fromEntries(Object.entries(loaded).filter(([key]) => !edited.has(key)))),
    isChanged: () => is_changed,
    store() {
      if (is_changed && !ended && isSameLogin()) run(draftSave(form));
      is_changed = false;
    },
    /** The user left it behind. */
    forget: () => isSameLogin() && run(draftDelete(form)),
    /** Deletes the local draft; none is stored after it. */
    drop() {
      ended = true;
      run(draftDelete(form));
    },
  };
}

/**
 * The editor's form. While it is changed it is stored on the phone every two seconds, so that it outlives an app that
 * is ended. It outlives an editor that is left only when it `waits` there for the next visit.
 */
export function useDraftedForm(start: () => LogForm, waits: boolean) {
  const [form, setForm] = useState(start);
  const [draft] = useState(() => draftedForm(form, setForm));
  useEffect(() => {
    const timer = setInterval(draft.store, DRAFT_EVERY_MS);
    return () => {
      clearInterval(timer);
      if (waits) draft.store();
      else draft.forget();
    };
  }, [draft, waits]);
  return [form, draft] as const;
}
