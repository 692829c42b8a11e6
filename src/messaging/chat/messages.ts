import type { RootState } from '@/core/store';
import type { ChatMessage, MessageGroup } from '@/core/store/im';
import { dateFormat, twoDigits } from '@/core/utils/dates';
import { guid, sameValue } from '@/core/utils/values';

export interface ChatSession {
  /** For a class group this is also the class's id. */
  SessionID: string;
  SessionName?: string;
  SessionType: number;
  SessionOrder?: number;
  Cover?: string;
  OnlyTextInput?: boolean;
  LastMessage?: ChatMessage;
  unreadCount?: number;
}

export const CLASS_GROUP = 3;
export const TEXT = 1;
export const VOICE = 2;
export const PICTURE = 3;
const READ = 2;

const none: MessageGroup = { SessionID: '', data_list: [] };

const groupOf = ({ AllSessionMessages }: RootState['im'], sessionID: string) =>
  AllSessionMessages.data_list.find(({ SessionID }) => sameValue(SessionID, sessionID)) ?? none;

export const heldOf = (im: RootState['im'], sessionID: string) => groupOf(im, sessionID).data_list;

/** Messages of the same second are sorted by the server's number. Those without one yet are the latest. */
const LATEST = Number.MAX_SAFE_INTEGER;

/** For sorting: below 0 if `a` is newer than `b`. */
export const newestFirst = (a: ChatMessage, b: ChatMessage) =>
  b.SendDateOrder - a.SendDateOrder || (b.DataVersionNo ?? LATEST) - (a.DataVersionNo ?? LATEST);

/** The messages that weren't recalled, newest first. */
export const getCurrentAllMessages = (held: ChatMessage[]) =>
  held
    .filter((message) => message.SenderStatus === 1)
    .reverse()
    .sort(newestFirst);

/** Older messages are loaded from this number; 0 loads the newest. Failed messages have none, recalled ones do. */
export function earliestVersion(held: ChatMessage[]) {
  const earliest = held.reduce((least, { DataVersionNo }) => Math.min(least, DataVersionNo || LATEST), LATEST);
  return earliest === LATEST ? 0 : earliest;
}

const noGaps: number[] = [];
export const gapsOf = (im: RootState['im'], sessionID: string) => groupOf(im, sessionID).gaps ?? noGaps;

/**
 * Where messages may be missing between those that are stored: by the ID of the message above such a gap, the version
 * that the missing ones are loaded from.
 */
export function missingBelow(newestFirst: ChatMessage[], gaps: number[]): ReadonlyMap<string, number> {
  const ascending = [...gaps].sort((a, b) => a - b);
  return new Map(
    ascending.flatMap((gap) => {
      const above = newestFirst.find(({ DataVersionNo }) => DataVersionNo && DataVersionNo < gap);
      return above ? [[above.ID, gap]] : [];
    }),
  );
}

/** Identifies this run of the app in the messages it sends. */
export const THIS_RUN = guid();

/** The message failed, or the app was closed while it was being sent. */
export const isUnsent = ({ unsent, sendingRun }: ChatMessage) =>
  Boolean(unsent || (sendingRun && sendingRun !== THIS_RUN));

export const isOwn = (message: ChatMessage, me: string) => sameValue(message.Sender ?? message.SenderInfo?.uid, me);
export const isUnread = (message: ChatMessage, me: string) => !isOwn(message, me) && message.ReceiverStatus !== READ;

/** The voice message to play after another: the next one from somebody else that the user hasn't heard. */
export function nextVoice(newestFirst: ChatMessage[], endedID: string, me: string) {
  const ended = newestFirst.findIndex(({ ID }) => ID === endedID);
  const later = newestFirst.slice(0, Math.max(0, ended));
  return later.reverse().find((message) => message.MessageType === VOICE && isUnread(message, me));
}

/** The sessions with their last message and unread count. Those with messages come first, the latest on top. */
export function listedSessions(sessions: ChatSession[], held: (sessionID: string) => ChatMessage[], me: string) {
  const time = (session: ChatSession) => session.LastMessage?.SendDateOrder ?? 0;
  return sessions
    .map((session): ChatSession => {
      const known = held(session.SessionID);
      if (known.length === 0) return session;
      const shown = getCurrentAllMessages(known);
      // If all that are stored were recalled, the server may have an earlier one.
      const isRecalled = known.some(({ ID }) => ID === session.LastMessage?.ID);
      const LastMessage = shown[0] ?? (isRecalled ? undefined : session.LastMessage);
      return { ...session, LastMessage, unreadCount: shown.filter((one) => isUnread(one, me)).length };
    })
    .sort((a, b) => time(b) - time(a) || (b.SessionOrder ?? 0) - (a.SessionOrder ?? 0));
}

/** The time shown above a message, or "". `above` is the previous visible message. */
export function timeLine({ SendDateOrder: time }: ChatMessage, above?: ChatMessage) {
  const sent = new Date(time * 1000);
  const isSameDay = above && new Date(above.SendDateOrder * 1000).toDateString() === sent.toDateString();
  if (!isSameDay) return dateFormat(sent, 'yyyy-MM-dd hh:mm:ss');
  return time - above.SendDateOrder > 2 ? dateFormat(sent, 'hh:mm:ss') : '';
}

/** Such as 5'' or 1'05'' */
export const voiceLength = (seconds: number) =>
  seconds < 60 ? `${seconds}''` : `${Math.floor(seconds / 60)}'${twoDigits(seconds % 60)}''`;

/** Such as 00:12 */
export const clock = (seconds: number) =>
  `${twoDigits(Math.floor(seconds / 60))}:${twoDigits(Math.floor(seconds % 60))}`;
