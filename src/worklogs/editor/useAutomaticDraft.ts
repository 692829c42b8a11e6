import { useEffect, useEffectEvent, useRef } from 'react';
import { toast } from '@/common/dialog';
import type { Form } from '@/common/form';
import { useSaveOnLeave } from '@/common/hooks';
import { dr_SaveUserLog, logInfoById, type UserLogSave } from '@/core/actions/worklogs';
import { call } from '@/core/operation';
import { onForeground } from '@/platform/appState';
import { type LogForm, storedVersion, versionOfLog } from './logForm';

interface Options {
  form: Form<LogForm>;
  /** The request body; undefined if there is nothing new to save, or if saving isn't safe now. */
  bodyOf: () => Promise<UserLogSave | undefined>;
  onSaved: (body: UserLogSave) => void;
  close: () => void;
}

/**
 * Saves the log as a draft when the app goes to the background, and again on return if that failed. Then the form
 * closes, unless the user has typed something since.
 */
export function useAutomaticDraft({ form, bodyOf, onSaved, close }: Options) {
  const last = useRef<Promise<unknown>>(Promise.resolve());
  const hasFailed = useRef(false);
  /** The form right after a save that had all of it. */
  const saved = useRef<LogForm>(undefined);
  /** The `known` versions since a save that hasn't been read back. */
  const unread = useRef<string[]>(undefined);
  /** The server has returned a log as it was sent, so it's likely to do so again. */
  const isExact = useRef(false);
  /** Whatever the server has made of the text, this version is from here. During the next save, it could be either. */
  const readBack = async ({ UserLog }: UserLogSave, known: string[]) => {
    const { data } = await call(logInfoById(UserLog.UserLogID ?? ''));
    if (!data?.data_info || form.current().known !== known) return;
    const version = storedVersion(data.data_info);
    isExact.current ||= known.includes(version);
    form.fill({ known: [...new Set([...known, version])] });
  };
  const save = () => {
    const saving = last.current.then(async () => {
      // Somebody who leaves the app repeatedly during a save requests the same again. That could arrive late, and replace
      // what the user has written since in another form.
      if (form.current() === saved.current) return false;
      const body = await bodyOf();
      if (!body) return false;
      const log = form.current();
      const { ok, message } = await call(dr_SaveUserLog(body));
      hasFailed.current = !ok;
      if (!ok) {
        toast(`保存草稿失败：${message}`);
        return false;
      }
      onSaved(body);
      const now = form.current();
      const isComplete = now === log;
      const known = [versionOfLog(log)];
      form.fill({ ...log, sent: 'draft', known });
      // What was typed or taken back during the save isn't saved yet.
      if (!isComplete) form.set({ ...now, sent: 'draft', known });
      if (isComplete) saved.current = form.current();
      unread.current = known;
      void readBack(body, known);
      return isComplete;
    });
    last.current = saving;
    // "提交" waits for this request: if the draft arrived later, it would replace the submitted log.
    form.hold(
      saving.then(() => true),
      '保存中...',
    );
    return saving;
  };
  useSaveOnLeave({ save, close, done: '草稿已保存' });
  const returned = useEffectEvent(() => hasFailed.current && save());
  useEffect(() => onForeground(() => void returned()), []);
  return {
    /** Resolves when no draft is being saved. */
    settled: () => last.current,
    /**
     * Whether the log was saved, but couldn't be read since: then the server's version is from here, unless the server
     * keeps texts as they are, so that another one must be from another device.
     */
    isUnread: ({ known }: LogForm) => !!known && known === unread.current && !isExact.current,
  };
}
