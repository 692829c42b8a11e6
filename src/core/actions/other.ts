import { operation, withReply } from '../operation';
import type { Action } from '../store/dispatch';
import type { PageSearch } from '../store/lists';
import type { MsgType, UnreadMessage } from '../store/other';
import type { Wire } from '../types';
import { joinIds } from '../utils/values';

/** `callback` is called with the statistics before they are stored. */
export const getSystemMsgStat = operation<[callback?: (statistics: Wire) => void]>({
  path: 'Other/MyUnreadMsgStatic',
  body: () => ({}),
  before: ({ data }, callback) => callback?.(data),
  action: (data) => ({ type: 'UNREAD_STAT', data: { data_info: data } }),
});

/** The unread messages in another organisation of the user: the reply's `data.unread_total`. */
export const getSystemMsgStatByOrg = operation({
  path: 'Other/MyUnreadMsgStatic',
  body: (orgId: string) => ({ orgId }),
});

export const NEWS_FEED = 8910;

/** The news feed's messages go to the caller only, those of every other type into the store too. */
export const getSystemMsgByType = operation<[msgType: MsgType, callback?: (messages: UnreadMessage[]) => void]>({
  path: 'Other/MyUnreadMsgByType',
  body: (type) => ({ type }),
  before: ({ data }, type, callback) => {
    if (type !== NEWS_FEED) callback?.(data?.data_list ?? []);
  },
  action: (data, type) =>
    type === NEWS_FEED ? undefined : { type: 'UNREAD_MSG_LIST', data: { type, data_list: data?.data_list ?? [] } },
});

/** Marks messages as read: by their ids in `msgIds`, or by the notices, logs etc. that they are about. */
export const reduceSystemMsgUnRead = operation<
  [msgType: MsgType, msgIds: string, sourceIdList?: string[], callback?: () => void]
>({
  path: 'Other/SetMsgRead',
  writes: true,
  body: (msgType, msgIds, sourceIdList) => ({ msgType, msgIds, sourceIds: msgIds ? '' : joinIds(sourceIdList ?? []) }),
  before: (_reply, _msgType, _msgIds, _sourceIdList, callback) => callback?.(),
  action: (_data, type, _msgIds, sourceIdList) => ({ type: 'UNREAD_REDUCED', data: { type, sourceIdList } }),
});

export const setUnReadExStatus = operation({
  path: 'Flow/GetUserApproveInit',
  body: () => ({ approvalStatus: 1 }),
  action: (data) => ({ type: 'SET_UN_READ_EX', data: data?.data_list_total ?? 0 }),
});

export const setUnReadEmailStatus = (unread: boolean): Action => ({ type: 'SET_UN_READ_EMAIL', data: unread });

/** `type`: 1 the questionnaire of the workbench, 2 the advertisement at the start. */
export const LinkInfo_list = operation({
  path: 'Other/getLinkInfoList',
  body: (kind: { type: 1 | 2 }) => kind,
  action: (data, { type }) => withReply(type === 1 ? 'OTHER_QUESTIONNAIRE' : 'OTHER_LINKINFO')(data),
});

export const readPolicy = (): Action => ({ type: 'OTHER_READ_POLICY' });

/** The reply's `data.data` holds `imagePath` and `orgName`. */
export const GetOrgQR = operation({
  path: 'Other/getOrgQR',
  mustExist: true,
  body: (schoolID: string) => ({ schoolID }),
});

/** The reply's `data.Register` tells whether people may register themselves. */
export const getAppToRegister = operation({ path: 'App/AppToRegister', body: () => ({}) });

export const checkIsCommittee = operation({
  path: 'Other/checkIsCommittee',
  action: withReply('CHECK_IS_COMMITTEE'),
});

export const getCommitteeList = operation({ path: 'Other/getCommitteeList', action: withReply('COMMITTEE_LIST') });

/** `userIds` are joined with ","; `IsManager` is 1 for managers and 0 for members. */
export const saveCommittee = operation({
  path: 'Other/saveCommittee',
  writes: true,
  body: (entity: { userIds: string; IsManager: 0 | 1 }) => ({ entity }),
});

export const deleteCommittee = operation({
  path: 'Other/deleteCommittee',
  writes: true,
  body: (committeeId: string) => ({ committeeId }),
});

export const getFeedbackList = operation({
  path: 'Other/getFeedbackList',
  body: (condition: PageSearch) => ({ condition }),
});

/** The reply's `data.data_info` is the feedback. */
export const getFeedbackById = operation({
  path: 'Other/getFeedbackById',
  mustExist: true,
  body: (id: string) => ({ id }),
});

export const saveFeedback = operation({
  path: 'Other/saveFeedback',
  writes: true,
  body: (entity: object) => ({ entity }),
});

export const help_InfoVideoShowList = operation({
  path: 'Help/InfoVideoShowList',
  action: withReply('Other_help_InfoVideoShowList'),
});

export const help_InfoVideoShowSearchList = operation({
  path: 'Help/InfoVideoShowSearchList',
  body: (search: { searchKey: string; [further: string]: Wire }) => search,
  action: withReply('Other_help_InfoVideoShowSearchList'),
});

export const setUnLockScreenStatus = (locked: boolean): Action => ({
  type: 'UNLOCK_TEACHER_STUDY_SCREEN',
  data: locked,
});
