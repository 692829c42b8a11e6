import type { Problem } from '@/common/form';
import type { UserLogSave } from '@/core/actions/worklogs';
import { versionOf } from '@/core/recordSaver';
import { getLogTypeTitle } from '@/core/utils/codes';
import { dateCalc } from '@/core/utils/dates';
import { guid, select, split } from '@/core/utils/values';
import { isSubmitted, type LogPicture, type ReceiverGroup, type WholeLog } from '../records';

export interface Group {
  id: string;
  title: string;
}

export interface Receivers {
  /** User ids and their names, both joined with ",". */
  UserLogReceive: string;
  UserLogReceiveName: string;
  userGroups: Group[];
}

/** The values of the form. The local draft is a copy of them. */
export interface LogForm extends Receivers {
  /**
   * Also the key of the local draft. The id of a new log at headquarters is never sent, because the server assigns one.
   */
  UserLogID?: string;
  organization_id?: string;
  /** Yesterday's daily log, submitted late. */
  isWriteUp?: boolean;
  LogType: number;
  LogContent: string;
  /** Kept and sent even if the selected type has no plan. */
  PlanLogContent: string;
  uploadFiles: LogPicture[];
  /** The log doesn't exist on the server yet. */
  isCreate: boolean;
  /** What the server has: a draft saved by this form, or perhaps a submitted log, if the response to "提交" was lost. */
  sent?: 'draft' | 'unanswered';
  /** The versions that the server may have from here: the one it returned last, and those sent since. */
  known?: string[];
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

/** The server may return the same receiver in two fields, so duplicates are removed. */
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

const contentOf = (log: WholeLog) => ({
  ...receiversOf(log),
  LogType: Number(log.LogType) || 1,
  LogContent: log.LogContent ?? '',
  PlanLogContent: log.PlanLogContent ?? '',
  uploadFiles: log.uploadFiles ?? log.FileList ?? [],
});

export function versionOfLog(log: ReturnType<typeof contentOf>) {
  const pictures = log.uploadFiles.map(({ attachment_info }) => attachment_info?.FilePath);
  const texts = [String(log.LogType), log.LogContent, log.PlanLogContent];
  return versionOf(texts, split(log.UserLogReceive), select(log.userGroups, 'id'), pictures);
}
export const storedVersion = (log: WholeLog) => versionOfLog(contentOf(log));

export const formFromRecord = (log: WholeLog): LogForm => ({
  ...contentOf(log),
  UserLogID: log.UserLogID,
  isCreate: false,
  known: [storedVersion(log)],
});

/** Turns the form into one for a new log, with all that was entered. */
export const asNewLog = () => ({ UserLogID: guid(), isCreate: true, sent: undefined, known: undefined });

/**
 * What a local draft has that the log on the server lacks: nothing, further `changes`, or `other` changes than the server
 * has from another device.
 */
export function newsIn(copy: LogForm, log: LogForm): 'changes' | 'other' | undefined {
  const [version, known = []] = [versionOfLog(copy), copy.known];
  if (version === versionOfLog(log)) return undefined;
  if (known.includes(versionOfLog(log))) return 'changes';
  return known.length === 1 && known[0] === version ? undefined : 'other';
}

/**
 * How the form continues, depending on what the server has of its log: with these changes, or not at all, because the log
 * was submitted as it is.
 */
export function continued(form: LogForm, log?: WholeLog): Partial<LogForm> | 'submitted' {
  if (!log) return form.isCreate ? { sent: undefined } : asNewLog();
  const version = storedVersion(log);
  if (version === versionOfLog(form)) return isSubmitted(log) ? 'submitted' : { sent: 'draft' };
  if (!isSubmitted(log) && form.known?.includes(version)) return { sent: 'draft' };
  // It was submitted, or changed on another device. What the user has typed since is kept as a log of its own.
  return asNewLog();
}

export const hasReceivers = (form: Receivers) => form.UserLogReceive !== '' || form.userGroups.length > 0;

/** The first problem that prevents saving. */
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
