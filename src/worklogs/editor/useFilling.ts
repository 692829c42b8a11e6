import type { Form } from '@/common/form';
import { useLoaded, useOnOpen } from '@/common/hooks';
import { dr_GetUserLogReceive, draftDelete, logInfoById } from '@/core/actions/worklogs';
import { call, run } from '@/core/operation';
import { sameValue } from '@/core/utils/values';
import { randomUUID } from '@/platform/uuid';
import { DRAFT, type WholeLog } from '../records';
import { formFromRecord, hasReceivers, type LogForm, noContent, proposedReceivers, typedSince } from './logForm';

interface Options {
  form: Form<LogForm>;
  /** The log that was opened; nothing for a new one. */
  UserLogID?: string | null;
  /** The copy that the phone kept of a new one. */
  restored?: LogForm;
  atHeadquarters: boolean;
  /** The copy must be renewed. */
  onChanged: () => void;
}

/** Fills the form when it opens: with the log that is edited, or the copy of a new one, or the proposed receivers. */
export function useFilling({ form, UserLogID, restored, atHeadquarters, onChanged }: Options) {
  useOnOpen(() => {
    // A school's new log that was never sent goes on waiting on the phone when it is left as it is. Any other would be
    // lost with the editor: it counts as typed, so that leaving asks.
    if (restored && !atHeadquarters && !restored.sent) form.fill(restored);
    else if (restored) form.set(restored);
    if (UserLogID || (restored && hasReceivers(restored))) return;
    // Without a proposal the user chooses the receivers: a failure needs no word.
    call(dr_GetUserLogReceive()).then(({ data }) => {
      if (data?.data && !hasReceivers(form.current())) form.fill(proposedReceivers(data.data));
    });
  });

  /** A restored log was sent before: what the server has of it decides how it goes on. */
  const goOn = (draft: LogForm, log?: WholeLog) => {
    if (!log || sameValue(log.Status, DRAFT)) return form.fill({ sent: log && 'draft' });
    // It was submitted. The next log must not take its place, but what was typed since is kept.
    run(draftDelete(draft));
    const anew = { UserLogID: randomUUID(), sent: undefined };
    if (!typedSince(draft, log)) return form.fill({ ...form.current(), ...noContent, ...anew });
    form.fill(anew);
    onChanged();
  };
  // Headquarters' new logs have no id to ask for.
  const id = UserLogID || (!atHeadquarters && restored?.sent && restored.UserLogID);
  const reading = useLoaded(() =>
    id
      ? call(logInfoById(id)).then((reply) => {
          const log: WholeLog | undefined = reply.data?.data_info;
          if (!reply.ok) return reply;
          if (restored) goOn(restored, log);
          else if (log) form.fill(formFromRecord(log));
          else return { ...reply, ok: false, message: '日志不存在' };
          return reply;
        })
      : undefined,
  );
  return {
    reading,
    /** Changed or saved before that, a log would lose what only the server has. */
    isRead: !id || !!reading.reply,
  };
}
