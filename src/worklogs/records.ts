import { sameValue } from '@/core/utils/values';

export const [WITHDRAWN, SUBMITTED, DRAFT] = [0, 1, 2] as const;

/** The types of unread messages: a log sent to the user, and a comment on one of the user's logs. */
export const [LOG_MESSAGES, COMMENT_MESSAGES] = [3, 4] as const;

export interface LogTexts {
  LogType?: number;
  LogContent?: string;
  PlanLogContent?: string;
}

/** A work log in a list. */
export interface UserLog extends LogTexts {
  id: string;
  UserLogID: string;
  Status: number;
  /** Submitted late, on the next day. */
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

/** A group of receivers, with the field names of the server or of the picker. */
export interface ReceiverGroup {
  UserGroupID?: string;
  UserGroupName?: string;
  Region?: number | string;
  id?: string;
  title?: string;
}

/** A complete log. */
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
