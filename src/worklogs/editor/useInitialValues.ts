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
  /** The id of the log that is edited; absent for a new one. */
  UserLogID?: string | null;
  /** The local draft of a new log. */
  restored?: LogForm;
  atHeadquarters: boolean;
  /** Called when the local draft must be updated. */
  onChanged: () => void;
}

/** Fills the form when it opens: with the log that is edited, with the local draft, or with the default receivers. */
export function useInitialValues({ form, UserLogID, restored, atHeadquarters, onChanged }: Options) {
  useOnOpen(() => {
    // A member school's new log that was never sent keeps its local draft, so it counts as unchanged and can be closed
    // without a confirmation. Any other restored log would be lost, so it counts as changed.
    if (restored && !atHeadquarters && !restored.sent) form.fill(restored);
    else if (restored) form.set(restored);
    if (UserLogID || (restored && hasReceivers(restored))) return;
    // If this fails, the user selects the receivers, so no message is needed.
    call(dr_GetUserLogReceive()).then(({ data }) => {
      if (data?.data && !hasReceivers(form.current())) form.fill(proposedReceivers(data.data));
    });
  });

  /** For a restored log that was sent before: continues depending on what the server has of it. */
  const goOn = (draft: LogForm, log?: WholeLog) => {
    if (!log || sameValue(log.Status, DRAFT)) return form.fill({ sent: log && 'draft' });
    // It was submitted, so the next log must get a new id. What the user has typed since is kept.
    run(draftDelete(draft));
    const anew = { UserLogID: randomUUID(), sent: undefined };
    if (!typedSince(draft, log)) return form.fill({ ...form.current(), ...noContent, ...anew });
    form.fill(anew);
    onChanged();
  };
  // New logs at headquarters have no id that could be requested.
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
    /** False while the log is loading: editing or saving it earlier would lose data that only the server has. */
    isRead: !id || !!reading.reply,
  };
}
