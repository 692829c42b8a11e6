import type { Problem } from '@/common/form';
import type { UserLogSave } from '@/core/actions/worklogs';
import { getLogTypeTitle } from '@/core/utils/codes';
import { dateCalc } from '@/core/utils/dates';
import { split } from '@/core/utils/values';
import type { LogPicture, ReceiverGroup, WholeLog } from '../records';

export interface Group {
  id: string;
  title: string;
}

export interface Receivers {
  /** User ids and their names, each joined with ",". */
  UserLogReceive: string;
  UserLogReceiveName: string;
  userGroups: Group[];
}

/** What the editor holds; a local draft is a copy of it. */
export interface LogForm extends Receivers {
  /** Names the local draft too. That of a new log of headquarters is never sent: the server gives it one. */
  UserLogID?: string;
  organization_id?: string;
  /** Yesterday's daily log, written afterwards. */
  isWriteUp?: boolean;
  LogType: number;
  LogContent: string;
  /** Stays, and is sent, also while the type has no plan. */
  PlanLogContent: string;
  uploadFiles: LogPicture[];
  /** The server doesn't know the log. */
  isCreate: boolean;
  /**
   * What the server has of it: a draft that was saved from here, or perhaps a submitted log, since the reply to "提交"
   * has not come.
   */
  sent?: 'draft' | 'unanswered';
}

export const noContent = { LogContent: '', PlanLogContent: '', uploadFiles: [] };

export const blankForm: LogForm = {
  ...noContent,
  LogType: 1,
  UserLogReceive: '',
  UserLogReceiveName: '',
  userGroups: [],
  isCreate: true,
};

export const contentLabel = (type: number) => (type <= 5 ? getLogTypeTitle(type) : '工作总结');

export const groupsOf = (groups: ReceiverGroup[] = []): Group[] =>
  groups.map((group) => ({ id: group.id ?? group.UserGroupID ?? '', title: group.title ?? group.UserGroupName ?? '' }));

export const proposedReceivers = ({ idlist = '', namelist = '', receiveLastGroup = [] }): Receivers => ({
  UserLogReceive: idlist,
  UserLogReceiveName: namelist,
  userGroups: groupsOf(receiveLastGroup),
});

/** The server may name a receiver in two fields; each counts once. */
export function receiversOf(log: WholeLog): Receivers {
  const names = split(log.UserLogReceiveName);
  const people = new Map(split(log.UserLogReceive).map((id, at) => [id, names[at] ?? '']));
  for (const person of log.ReceiveUserList ?? []) {
    if (typeof person !== 'string') people.set(person.UserID, person.RealName ?? '');
  }
  return {
    UserLogReceive: [...people.keys()].join(),
    UserLogReceiveName: [...people.values()].join(),
    userGroups: groupsOf(log.ReceiveGroup),
  };
}

export const formFromRecord = (log: WholeLog): LogForm => ({
  ...receiversOf(log),
  UserLogID: log.UserLogID,
  LogType: Number(log.LogType) || 1,
  LogContent: log.LogContent ?? '',
  PlanLogContent: log.PlanLogContent ?? '',
  uploadFiles: log.uploadFiles ?? log.FileList ?? [],
  isCreate: false,
});

/** Whether the draft has more than, or something else than, the log that it was submitted as. */
export function typedSince(draft: LogForm, log: WholeLog) {
  const saved = formFromRecord(log);
  return (
    draft.LogContent !== saved.LogContent ||
    draft.PlanLogContent !== saved.PlanLogContent ||
    draft.uploadFiles.length !== saved.uploadFiles.length
  );
}

export const hasReceivers = (form: Receivers) => form.UserLogReceive !== '' || form.userGroups.length > 0;

/** What keeps the form from being saved. */
export function checkForm(form: LogForm): Problem<LogForm> | undefined {
  if (!form.LogType) return '请选择日志类型';
  if (!hasReceivers(form)) return ['UserLogReceive', '请选择接收人'];
  if (!form.LogContent && form.uploadFiles.length === 0) return '请录入日志内容，或者上传图片！';
}

export function saveBody(form: LogForm, Status: 1 | 2, atHeadquarters: boolean): UserLogSave {
  const { LogType, LogContent, PlanLogContent, isWriteUp } = form;
  const UserLogID = atHeadquarters && form.isCreate ? undefined : form.UserLogID;
  const userGroupIDs = form.userGroups.map(({ id }) => id).join();
  const dated = isWriteUp && { LogDateshot: `${dateCalc(-1)} 18:00:00` };
  return {
    UserLog: { UserLogID, LogType, LogContent, PlanLogContent, Status, ...dated },
    DRFiles: form.uploadFiles.map((file, at) => ({ FilePath: file.attachment_info?.FilePath ?? '', OrderNum: at + 1 })),
    UserLogReceive: form.UserLogReceive,
    UserGroupReceive: userGroupIDs,
  };
}
