import { useEffect, useEffectEvent, useRef } from 'react';
import { toast } from '@/common/dialog';
import type { Form } from '@/common/form';
import { useSaveOnLeave } from '@/common/hooks';
import { dr_SaveUserLog, type UserLogSave } from '@/core/actions/worklogs';
import { call } from '@/core/operation';
import { onForeground } from '@/platform/appState';
import type { LogForm } from './logForm';

interface Options {
  form: Form<LogForm>;
  /** What to save; nothing when the server has it all, or must not get it now. */
  bodyOf: (log: LogForm) => UserLogSave | undefined;
  onSaved: (body: UserLogSave) => void;
  close: () => void;
}

/**
 * Saves the log as a draft when the user leaves the app, and on return if that failed. What is typed while a draft is on
 * its way keeps the editor open.
 */
export function useAutomaticDraft({ form, bodyOf, onSaved, close }: Options) {
  const last = useRef<Promise<unknown>>(Promise.resolve());
  const hasFailed = useRef(false);
  const save = () => {
    const saving = last.current.then(async () => {
      const log = form.current();
      const body = bodyOf(log);
      if (!body) return false;
      const { ok, message } = await call(dr_SaveUserLog(body));
      hasFailed.current = !ok;
      if (!ok) {
        toast(`保存草稿失败：${message}`);
        return false;
      }
      onSaved(body);
      const isComplete = form.current() === log;
      form.fill({ ...(isComplete && log), sent: 'draft' });
      return isComplete;
    });
    last.current = saving;
    // A submission waits for the draft, which could otherwise arrive later and take its place.
    form.hold(saving.then(() => true));
    return saving;
  };
  useSaveOnLeave({ save, close, done: '已保存到草稿' });
  const returned = useEffectEvent(() => hasFailed.current && save());
  useEffect(() => onForeground(() => void returned()), []);
  return {
    /** Settles when no draft is on its way. */
    settled: () => last.current,
  };
}
