import { type HomeSummary, setHomeMessage } from './actions/notice';
import { getSystemMsgByType, getSystemMsgStat, reduceSystemMsgUnRead, setUnReadEmailStatus } from './actions/other';
import { setJpushBadge } from './media';
import { call, operation } from './operation';
import { STORE_INSTANCE } from './store/instance';
import type { MsgType } from './store/other';
import { sameValue } from './utils/values';

// Counts and dots are kept up to date in the background: after a failure the last ones stay, and nobody is told.

/** The server counts anew what is unread a moment after a mark. */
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
 * Marks the message about a notice, application or feedback as read,
 * also when the store doesn't know of one. Without a source: all of the type.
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
