import { sameValue } from '@/core/utils/values';

export const [WITHDRAWN, SUBMITTED, DRAFT] = [0, 1, 2] as const;

/** The types of unread messages: a log that was sent to the user, a comment on one of the user's. */
export const [LOG_MESSAGES, COMMENT_MESSAGES] = [3, 4] as const;

export interface LogTexts {
  LogType?: number;
  LogContent?: string;
  PlanLogContent?: string;
}

/** A work log as the lists give it. */
export interface UserLog extends LogTexts {
  id: string;
  UserLogID: string;
  Status: number;
  /** It was written on the day after. */
  IsRepair?: boolean;
  LogDateStr?: string;
  LogDateWeek?: string;
  SubmitTime?: string;
  LogTime?: string;
  name?: string;
  icon?: string;
  isReaded?: boolean;
}

export interface LogPicture {
  attachment_info?: { FilePath: string; FileName?: string };
  image_url?: string;
  thumb_url?: string;
  biz_id?: string;
}

/** A group of receivers, as the server or as the picker names its fields. */
export interface ReceiverGroup {
  UserGroupID?: string;
  UserGroupName?: string;
  Region?: number | string;
  id?: string;
  title?: string;
}

/** One log with all that belongs to it. */
export interface WholeLog extends UserLog {
  LogDate?: string;
  PositionName?: string;
  RealName?: string;
  OrganizationType?: number;
  userInfo?: { uid: string; name?: string; icon?: string };
  UserLogReceive?: string;
  UserLogReceiveName?: string;
  ReceiveUserList?: ({ UserID: string; RealName?: string } | string)[];
  ReceiveGroup?: ReceiverGroup[];
  FileList?: LogPicture[];
  uploadFiles?: LogPicture[];
}

export const isSubmitted = (log: UserLog) => sameValue(log.Status, SUBMITTED);

/** Only daily and weekly logs have a plan. */
export const planLabel = (type?: number): string | undefined => ['明日计划', '下周计划'][Number(type) - 1];
