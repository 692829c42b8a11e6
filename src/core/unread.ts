import { type HomeSummary, setHomeMessage } from './actions/notice';
import { getSystemMsgByType, getSystemMsgStat, reduceSystemMsgUnRead, setUnReadEmailStatus } from './actions/other';
import { setJpushBadge } from './media';
import { call, operation } from './operation';
import { STORE_INSTANCE } from './store/instance';
import type { MsgType } from './store/other';
import { sameValue } from './utils/values';

// Counts and dots are refreshed in the background. A failure isn't shown: the last ones stay.

/** After a message was marked read, the server needs a moment to update its counts. */
export const COUNTED_AFTER_MS = 500;

const homeSummary = operation<[], HomeSummary>({
  path: 'flow/MobileFirstDetail',
  action: (summary) => summary && setHomeMessage(summary),
});

const unreadMail = operation({
  path: 'VNMail/GetReceiveMailList',
  body: () => ({ pageIndex: 1, pageSize: 1, isRead: 2 }),
  action: (data) => setUnReadEmailStatus(data?.data_list_total > 0),
});

/** Loads the unread messages of these types, then the counts of all types, and sets the app's badge. */
export async function refreshUnread(...types: MsgType[]) {
  await Promise.all(types.map((type) => call(getSystemMsgByType(type))));
  await call(getSystemMsgStat(setJpushBadge));
}

/**
 * Marks the message about a notice, application or feedback as read, even if it isn't in the store. Without a
 * `sourceId`, marks all messages of the type.
 */
export async function markRead(type: MsgType, sourceId = '') {
  const unread = STORE_INSTANCE?.getState().other.unread_list[type] ?? [];
  const message = unread.find(({ SourceID, id }) => sameValue(SourceID, sourceId) || sameValue(id, sourceId));
  const { ok } = await call(reduceSystemMsgUnRead(type, message?.VarnoMessageID ?? '', [sourceId]));
  if (ok) setTimeout(() => STORE_INSTANCE?.getState().user.userInfo && refreshUnread(), COUNTED_AFTER_MS);
}

/** The titles and counters of the message tab. */
export async function refreshHomeMessage() {
  await call(homeSummary());
}

/** The dot on the workbench's mail icon. */
export async function refreshUnreadMail() {
  await call(unreadMail());
}
