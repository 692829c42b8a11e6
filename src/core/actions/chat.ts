import { operation } from '../operation';
import type { Action } from '../store/dispatch';
import type { ChatMessage } from '../store/im';
import type { Wire } from '../types';

export const getUserSessionList = operation({
  path: 'xuetang/GetUserSessionList',
  action: (data) => ({
    type: 'LOADED_USER_SESSIONLIST',
    data: { data_list: data?.data_list, data_version: data?.data_version },
  }),
});

export const getUserHistorySessionMessageList = operation<
  [isLive: boolean, sessionID: string, pageIndex?: number, dataVersionNo?: number, pageSize?: number]
>({
  path: 'xuetang/GetUserHistorySessionMessageList',
  body: (isLive, sessionID, pageIndex, dataVersionNo, pageSize) => ({
    sessionID,
    dataVersionNo,
    pageIndex: pageIndex || 1,
    pageSize: pageSize || 20,
    isLive,
  }),
  action: (data, isLive, SessionID, pageIndex, before = 0) => ({
    type: isLive ? 'LOADED_USER_HISTORY_LIVE_MESSAGES' : 'LOADED_USER_HISTORY_MESSAGES',
    data: { pageIndex, data_list: data?.data_list, SessionID, before },
  }),
});

/** The messages that came since the last poll, of all sessions. */
export const getUserNewSessionMessageList = operation<[dataVersionNo?: number]>({
  path: 'xuetang/GetUserNewSessionMessageList',
  body: (dataVersionNo = 0) => ({ dataVersionNo }),
  action: (data, asked = 0) => ({
    type: 'LOADED_USER_NEW_MESSAGES',
    data: { data_list: data?.data_list, data_version: data?.data_version, asked },
  }),
});

/** `body`: the text, or the uploaded file's address; `duration`: the length of a voice, else 0. */
export const sendMessage = operation({
  path: 'xuetang/SendMessage',
  writes: true,
  body: (
    messageID: string,
    sessionID: string,
    sessionType: number,
    body: string,
    file_url: string,
    duration: number,
    messageType: number,
  ) => ({ messageID, sessionID, sessionType, body, file_url, duration, messageType }),
  action: (data: ChatMessage) => ({ type: 'USER_MESSAGE_SEND', data: { messageInfo: data } }),
});

/** Marks a message that is shown already as sent or `unsent`. If the server has it after all, its copy replaces it. */
export const messageAnswered = (SessionID: string, ID: string, unsent: boolean): Action => ({
  type: 'USER_MESSAGE_ANSWERED',
  data: { SessionID, ID, unsent },
});

export const batchSetMessageRead = operation({
  path: 'xuetang/BatchSetMessageRead',
  writes: true,
  body: (ids: string[], _sessionID: string) => ({ ids }),
  action: (_data, MessageIDs, SessionID) => ({ type: 'USER_MESSAGE_BATCH_READ', data: { MessageIDs, SessionID } }),
});

/** `onStarted` is called with the session, to open it. */
export const StartPrivateSession = operation<[toUserID: string, onStarted?: (session: Wire) => void]>({
  path: 'xuetang/StartPrivateSession',
  writes: true,
  body: (toUserID) => ({ toUserID }),
  before: ({ data }, _toUserID, onStarted) => onStarted?.(data),
  action: (data) => ({ type: 'CREATED_PRIVATE_SESSION', data }),
});
