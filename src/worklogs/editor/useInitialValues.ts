import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import { alert } from '@/common/dialog';
import type { Form } from '@/common/form';
import { useLoaded, useOnOpen } from '@/common/hooks';
import { dr_GetUserLogReceive, draftDelete, logInfoById } from '@/core/actions/worklogs';
import { call, run } from '@/core/operation';
import type { RootState } from '@/core/store';
import { guid, sameValue } from '@/core/utils/values';
import { isSubmitted, type WholeLog } from '../records';
import {
  asNewLog,
  continued,
  formFromRecord,
  hasReceivers,
  type LogForm,
  newsIn,
  noContent,
  proposedReceivers,
} from './logForm';

interface Options {
  form: Form<LogForm>;
  /** The id of the log that is edited; absent for a new one. */
  UserLogID?: string | null;
  /** The local draft of this log, or of a new one. */
  copy?: LogForm;
  atHeadquarters: boolean;
  /** Called when the local draft must be updated. */
  onChanged: () => void;
}

const RESTORE = '上次有内容没有保存，要恢复吗？不恢复将删除这些内容。';
const AS_NEW = '本机上次写的内容没有保存。要用这些内容新写一篇日志吗？';
const NEW_LOG: [string, string] = ['删除内容', '新写一篇'];

/** Fills the form when it opens: with the log that is edited, with the local draft, or with the default receivers. */
export function useInitialValues({ form, UserLogID, copy, atHeadquarters, onChanged }: Options) {
  const restored = UserLogID ? undefined : copy;
  /** For late replies; undefined once the editor has closed. */
  const newest = useRef<typeof form>(undefined);
  useEffect(() => {
    newest.current = form;
    return () => {
      newest.current = undefined;
    };
  });
  /** For a restored log that was sent before: continues depending on what the server has of it. */
  const goOn = (log?: WholeLog) => {
    const draft = form.current();
    const next = continued(draft, log);
    const isSubmitted = next === 'submitted';
    if (isSubmitted || next.UserLogID) run(draftDelete(draft));
    // The next log must get a new id.
    const blank = { ...noContent, UserLogID: guid(), sent: undefined, known: undefined };
    form.fill(isSubmitted ? { ...draft, ...blank } : next);
    if (!isSubmitted && next.UserLogID) onChanged();
  };
  useOnOpen(() => {
    if (!UserLogID && !copy) void offerLeftOver();
    // A member school's new log that was never sent keeps its local draft, so it counts as unchanged and can be closed
    // without a confirmation. Any other restored log would be lost, so it counts as changed.
    if (restored && !atHeadquarters && !restored.sent && !restored.known) form.fill(restored);
    else if (restored) form.set(restored);
    // An automatic draft whose response was lost. The user needn't wait for this, and can go on offline.
    if (restored?.known && !restored.sent && !atHeadquarters)
      call(logInfoById(restored.UserLogID ?? '')).then(({ ok, data }) => {
        const isSavedSince = form.current().known !== restored.known;
        if (ok && !isSavedSince) goOn(data?.data_info);
      });
    if (UserLogID || (restored && hasReceivers(restored))) return;
    // If this fails, the user selects the receivers, so no message is needed.
    call(dr_GetUserLogReceive()).then(({ data }) => {
      if (data?.data && !hasReceivers(form.current())) form.fill(proposedReceivers(data.data));
    });
  });

  const offer = async (draft: LogForm, changes: Partial<LogForm>, message: string, buttons: [string, string]) => {
    if (!newest.current) return;
    // Only its buttons close the dialog: the back key must not delete the text.
    const [no, yes] = buttons;
    const isWanted = (await alert(undefined, message, [{ text: no, style: 'destructive' }, { text: yes }])) === 1;
    run(draftDelete(draft));
    if (!isWanted) return;
    form.set({ ...draft, ...changes });
    onChanged();
  };
  /** What was typed into this log before the app was killed. It never replaces a newer text from another device. */
  const offerCopy = async (log: LogForm) => {
    if (!copy) return;
    const news = newsIn(copy, log);
    const own = { isCreate: false, sent: undefined, known: log.known };
    if (news === 'changes') await offer(copy, own, RESTORE, ['删除', '恢复']);
    if (news === 'other') await offer(copy, asNewLog(), `这篇日志已在其他设备上修改，${AS_NEW}`, NEW_LOG);
  };
  const stored = useSelector(({ dr }: RootState) => dr.draft_list) as LogForm[];
  /** The same for logs that can't be edited any more, because another device has submitted or deleted them. */
  const offerLeftOver = async () => {
    const { organization_id, isWriteUp } = form.current();
    for (const draft of stored) {
      if (draft.isCreate || !sameValue(draft.organization_id, organization_id)) continue;
      const { ok, data } = await call(logInfoById(draft.UserLogID ?? ''));
      const log: WholeLog | undefined = data?.data_info;
      if (!ok || (log && !isSubmitted(log))) continue;
      // It would replace what was entered meanwhile. The next new log will offer it.
      if (newest.current?.changed) return;
      if (log && !newsIn(draft, formFromRecord(log))) run(draftDelete(draft));
      else {
        const message = `有一篇日志已在其他设备上提交或删除，${AS_NEW}`;
        return offer(draft, { ...asNewLog(), isWriteUp }, message, NEW_LOG);
      }
    }
  };
  // New logs at headquarters have no id that could be requested.
  const id = UserLogID || (!atHeadquarters && restored?.sent && restored.UserLogID);
  const reading = useLoaded(() =>
    id
      ? call(logInfoById(id)).then((reply) => {
          const log: WholeLog | undefined = reply.data?.data_info;
          if (!reply.ok) return reply;
          if (restored) goOn(log);
          else if (log) {
            form.fill(formFromRecord(log));
            void offerCopy(form.current());
          } else return { ...reply, ok: false, message: '日志不存在，可能已被删除' };
          return reply;
        })
      : undefined,
  );
  return {
    reading,
    /** False while the log is loading: editing or saving it earlier would lose data that only the server has. */
    isRead: !id || !!reading.reply,
  };
}
