import type { Wire } from '../types';
import { sameValue } from '../utils/values';
import { slice } from './slice';

export interface ChatMessage {
  /** Made by the client that sends. */
  ID: string;
  SessionID: string;
  /** 1 text, 2 voice, 3 picture. */
  MessageType: number;
  /** The text, or the address of the voice or picture. */
  Body: string;
  /** Length of a voice in seconds. */
  BodyLength?: number;
  Sender: string;
  SenderInfo: { uid: string; chinese_name?: string; icon?: string };
  /** Seconds since 1970. */
  SendDateOrder: number;
  /** Only messages with 1 are shown; 0 was taken back by its sender. */
  SenderStatus: number;
  /** 2 read. */
  ReceiverStatus?: number;
  /** The cursor for earlier messages. */
  DataVersionNo?: number;
  /** This phone could not send it. */
  unsent?: boolean;
  /** The run of the app that is sending it. Absent once the server has answered. */
  sendingRun?: string;
}

interface MessageGroup {
  SessionID: string;
  data_list: ChatMessage[];
}

interface ImState {
  AllSessionList: { data_list: Wire[]; data_version?: number };
  /** The messages held, by session; the version only marks that they changed. */
  AllSessionMessages: { data_list: MessageGroup[]; data_version: number };
  /** What the next poll for new messages sends; absent after a message was sent. */
  LastedGetNewMessage: { data_version?: number };
  /** The voice that plays; empty when none does. */
  CurrentAudioPlayingMessageID: string;
  sessionInfo?: Wire;
}

const initial: ImState = {
  AllSessionList: { data_list: [], data_version: 0 },
  AllSessionMessages: { data_list: [], data_version: 0 },
  LastedGetNewMessage: { data_version: 0 },
  CurrentAudioPlayingMessageID: '',
};

/** A message that is held already is replaced in its place. */
function merge(held: ChatMessage[], came: ChatMessage[]): ChatMessage[] {
  const places = new Map(held.map((message, index) => [message.ID, index]));
  const merged = [...held];
  for (const message of came) {
    const place = places.get(message.ID);
    if (place === undefined) places.set(message.ID, merged.push(message) - 1);
    else merged[place] = message;
  }
  return merged;
}

const changed = (data_list: MessageGroup[]) => ({ data_list, data_version: new Date().getUTCMilliseconds() });

/** Changes the messages of one session; a session that isn't held stays unknown. */
const inSession = (groups: MessageGroup[], SessionID: string, change: (held: ChatMessage[]) => ChatMessage[]) =>
  groups.map((group) =>
    sameValue(group.SessionID, SessionID) ? { ...group, data_list: change(group.data_list) } : group,
  );

function received(groups: MessageGroup[], SessionID: string, came: ChatMessage[]): MessageGroup[] {
  const known = groups.some((group) => sameValue(group.SessionID, SessionID));
  return inSession(known ? groups : [...groups, { SessionID, data_list: [] }], SessionID, (held) => merge(held, came));
}

export const im = slice<ImState>(initial, {
  // In another organisation the user has another id, and other sessions.
  DESK_CHANGED: () => initial,
  IM_AUDIO_PLAYING: (state, { data }) => ({ ...state, CurrentAudioPlayingMessageID: data }),
  LOADED_USER_SESSIONLIST: (state, { data }) => ({
    ...state,
    AllSessionList: { data_list: data.data_list ?? [], data_version: data.data_version },
  }),
  LOADED_USER_HISTORY_MESSAGES: (state, { data }) => ({
    ...state,
    AllSessionMessages: changed(received(state.AllSessionMessages.data_list, data.SessionID, data.data_list ?? [])),
  }),
  LOADED_USER_NEW_MESSAGES: (state, { data }) => {
    const came: ChatMessage[] = data.data_list ?? [];
    // The poll comes every few seconds and mostly brings nothing: then nothing is drawn or saved again.
    if (!came.length && state.LastedGetNewMessage.data_version === data.data_version) return state;
    const bySession = new Map<string, ChatMessage[]>();
    for (const message of came) {
      bySession.set(message.SessionID, [...(bySession.get(message.SessionID) ?? []), message]);
    }
    let groups = state.AllSessionMessages.data_list;
    for (const [SessionID, messages] of bySession) groups = received(groups, SessionID, messages);
    return {
      ...state,
      AllSessionMessages: came.length ? changed(groups) : state.AllSessionMessages,
      LastedGetNewMessage: { data_version: data.data_version },
    };
  },
  // The phone shows a message before the server has it; the server's copy then changes nothing.
  USER_MESSAGE_SEND: (state, { data }) => {
    const sent: ChatMessage | undefined = data.messageInfo;
    const add = (held: ChatMessage[]) => {
      const same = held.find((message) => message.ID === sent?.ID);
      return sent && (!same || same.unsent) ? merge(held, [sent]) : held;
    };
    const groups = state.AllSessionMessages.data_list;
    return {
      ...state,
      AllSessionMessages: changed(sent ? inSession(groups, sent.SessionID, add) : groups),
      LastedGetNewMessage: { data_version: data.data_version },
    };
  },
  USER_MESSAGE_ANSWERED: (state, { data }) => ({
    ...state,
    AllSessionMessages: changed(
      inSession(state.AllSessionMessages.data_list, data.SessionID, (held) =>
        held.map((message) =>
          message.ID === data.ID ? { ...message, sendingRun: undefined, unsent: data.unsent } : message,
        ),
      ),
    ),
  }),
  USER_MESSAGE_BATCH_READ: (state, { data }) => ({
    ...state,
    AllSessionMessages: changed(
      inSession(state.AllSessionMessages.data_list, data.SessionID, (held) =>
        held.map((message) => (data.MessageIDs.includes(message.ID) ? { ...message, ReceiverStatus: 2 } : message)),
      ),
    ),
  }),
  CREATED_PRIVATE_SESSION: (state, { data }) => ({ ...state, sessionInfo: data }),
});
