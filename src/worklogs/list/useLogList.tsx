import { useSelector } from 'react-redux';
import { anytime } from '@/common/controls';
import { failureOf, send, toast, toastSuccess } from '@/common/dialog';
import { useFilteredList } from '@/common/filter';
import { useNavigation } from '@/common/navigation';
import { dr_DeleteUserLog, draftDelete, logInfoById } from '@/core/actions/worklogs';
import { call, run } from '@/core/operation';
import type { Outcome } from '@/core/reply';
import type { RootState } from '@/core/store';
import { isHeadquartersStaff } from '@/core/utils/people';
import { isSubmitted, type UserLog } from '../records';
import type { EditorParams, HeadquartersParams, LogReport } from '../routes';
import { type LogSearch, logQuery } from './logSearch';
import { UserLogListItem } from './UserLogListItem';

export type StoredLogs = keyof RootState['dr'] & `data_list_${string}`;

/** Deletes a log. After a failure the server is asked whether the log is gone: only the response may have been lost. */
async function deleteLog(UserLogID: string) {
  const reply = await call(dr_DeleteUserLog({ userLogID: UserLogID }));
  if (reply.ok) return reply;
  const found = await call(logInfoById(UserLogID));
  return found.ok && !found.data?.data_info ? found : reply;
}

interface Options {
  first: LogSearch;
  load: (body: ReturnType<typeof logQuery>) => Promise<Outcome>;
  /** The rows of the last visit, shown until the first page is loaded. */
  stored: StoredLogs;
  /** The user's own logs: only then is the editor told the type of a log, and whether it is submitted late. */
  own?: boolean;
}

/** A list of work logs, with the actions of its rows. */
export function useLogList({ first, load, stored, own }: Options) {
  const navigation = useNavigation();
  const atHeadquarters = useSelector((state: RootState) => isHeadquartersStaff(state.user.userInfo));
  const list = useFilteredList<UserLog, LogSearch>({
    first,
    load: async (search, page) => ({ ...(await load(logQuery(search, page))), pageSize: search.pageSize }),
    keyOf: (log) => log.id,
    initial: useSelector((state: RootState) => state.dr[stored]),
  });

  const viewCallback = (report?: LogReport) => void ((report?.UserLog || report?.is_changed) && list.reload());
  const onDelete: EditorParams['onDelete'] = async ({ UserLogID = '' }, done) => {
    const { ok, unanswered } = await send(deleteLog(UserLogID));
    if (ok) done?.();
    else if (unanswered) list.reload();
  };
  const edit = ({ LogType, isNew, isWriteUp, ...log }: HeadquartersParams) => {
    const params = { ...log, viewCallback, onDelete };
    if (atHeadquarters) navigation.navigate('userLogEditZB', { ...params, ...(own && { LogType, isNew, isWriteUp }) });
    else navigation.navigate('userLogEditSchool', params);
  };

  const editDraft = ({ id: UserLogID, LogType, LogContent, PlanLogContent, IsRepair: isWriteUp }: UserLog) =>
    edit({ UserLogID, LogType, LogContent, PlanLogContent, isNew: false, isWriteUp });
  const read = ({ id: UserLogID }: UserLog) => {
    list.change((rows) => rows.map((row) => (row.id === UserLogID ? { ...row, isReaded: true } : row)));
    const callback = () => {
      toastSuccess('撤回成功');
      list.reload();
    };
    navigation.navigate('userLogDetail', { UserLogID, callback, viewCallback });
  };

  const remove = async (log: UserLog, index: number) => {
    const others = (rows: UserLog[]) => rows.filter(({ id }) => id !== log.id);
    const deletion = deleteLog(log.UserLogID);
    list.change(others, deletion);
    const reply = await deletion;
    if (reply.ok) return run(draftDelete(log));
    toast(failureOf(reply));
    list.change((rows) => [...others(rows).slice(0, index), log, ...others(rows).slice(index)]);
    if (reply.unanswered) list.reload();
  };

  const drawRow = (log: UserLog, index: number) => (
    <UserLogListItem
      row={log}
      onPress={isSubmitted(log) ? anytime(() => read(log)) : () => editDraft(log)}
      onRemove={() => remove(log, index)}
    />
  );
  return { list, drawRow, edit, atHeadquarters };
}
