import { type ApiReply, getReply } from '../ajax';
import { operation } from '../operation';
import type { Action, Deferred } from '../store/dispatch';
import type { LogDraft } from '../store/dr';
import type { PageSearch } from '../store/lists';

/** A work log as it is saved. */
export interface UserLogSave {
  UserLog: {
    /** Absent for a new log of headquarters. */
    UserLogID?: string;
    LogType: number | string;
    LogContent: string;
    PlanLogContent: string;
    /** 1 submits the log, 2 keeps it as a draft on the server. */
    Status: 1 | 2;
    /** Only for a log written on the day after: "yyyy-MM-dd 18:00:00". */
    LogDateshot?: string;
  };
  DRFiles: { FilePath: string; OrderNum: number }[];
  /** User ids and group ids, each joined with ",". */
  UserLogReceive: string;
  UserGroupReceive: string;
}

export const dr_SaveUserLog = operation({
  path: 'DR/SaveUserLog',
  writes: true,
  body: (log: UserLogSave) => log,
});

const logById = { path: 'DR/LogById', body: (logId: string) => ({ logId }) };

/** The log is the reply's `data.data_info`; without it, it was deleted. */
export const logInfoById = operation({ ...logById, mustExist: true });

/** The same for a page that only shows the log: a 404 counts as deleted, too. */
export const logToRead = operation(logById);

export const dr_DeleteUserLog = operation({
  path: 'DR/DeleteUserLog',
  writes: true,
  body: (log: { userLogID: string }) => log,
});

export const dr_RecallUserLog = operation({
  path: 'DR/RecallUserLog',
  writes: true,
  body: (log: { userLogID: string }) => log,
});

/** The receivers proposed for a new log, in the reply's `data.data`. */
export const dr_GetUserLogReceive = operation({ path: 'DR/GetUserLogReceive' });

/** `IsSelf` true lists the user's own logs, else those that the user may read. */
export const dr_SearchUserLogList0303 = operation({
  path: 'Table/SearchUserLogList0303',
  body: (search: PageSearch & { IsSelf?: boolean }) => search,
  action: (data, { pageIndex, IsSelf }) =>
    Number(pageIndex) === 1 ? { type: 'DR_LIST', data_list: data?.data_list, is_self: IsSelf } : undefined,
});

const logsBy = (path: string, type: string) =>
  operation({
    path,
    body: (search: PageSearch) => search,
    action: (data) => ({ type, data_list: data?.data_list }),
  });

export const QueryDrBySchool = logsBy('DR/QueryDrBySchool', 'SCHOOL_DR_LIST');
export const QueryDrByCourseGroup = logsBy('DR/QueryDrByCourseGroup', 'COURSEGROUP_DR_LIST');
export const QueryDrByDepartment = logsBy('DR/QueryDrByDepartment', 'DEPARTMENT_DR_LIST');

export const dr_GetUserLogEvaluation = operation({
  path: 'DR/GetUserLogEvaluation',
  body: (log: { userLogID: string }) => log,
});

export const dr_SaveUserLogEvaluation = operation({
  path: 'DR/SaveUserLogEvaluation',
  writes: true,
  body: (comment: { UserLogID: string; Content: string }) => comment,
});

export const DeleteUserLogEvaluation = operation({
  path: 'DR/DeleteUserLogEvaluation',
  writes: true,
  body: (comment: { id: string }) => comment,
});

/** The comments of others on the user's logs. */
export const logMyLogEvaluationList = operation({
  path: 'DR/MyLogEvaluateList',
  body: (options: PageSearch) => ({ options }),
});

/** Who sent logs and who didn't: `sendUser` and `noSendUser` in the reply's `data.data_list`. */
export const getUserLogStatistics = operation({
  path: 'DR/GetDepartMentStatisticsList',
  mustExist: true,
  body: (search: { GroupIds: string; Regions: string; BeginTime: string; EndTime: string; DrLogType: string }) =>
    search,
});

/** The user groups of an organisation, in the reply's `data.data`. Never rejects. */
export const getUserGroupList =
  (query: { OrganiztionId: string; IsUser?: boolean }): Deferred<Promise<ApiReply>> =>
  () =>
    getReply('TeacherGroup/GetGroupList', query);

/** Marks a log as read by the user. Never rejects. */
export const setUserLogIsReaded =
  (query: { UserLogId: string }): Deferred<Promise<ApiReply>> =>
  () =>
    getReply('TeacherGroup/UpdateRead', query);

const draftAction =
  (type: string) =>
  (draft: LogDraft | null = null): Deferred<Action> =>
  (dispatch) =>
    dispatch({ type, data: { data: draft } });

export const draftSave: (draft: LogDraft) => Deferred<Action> = draftAction('SAVED_DRAFT');
/** Selects the draft that the editor opens with: that of the given log, or the first one of a new log. */
export const draftLoad = draftAction('LOADED_DRAFT');
export const draftDelete: (draft: LogDraft) => Deferred<Action> = draftAction('DELETED_DRAFT');
