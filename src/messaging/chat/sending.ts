import { toast } from '@/common/dialog';
import { messageAnswered, sendMessage } from '@/core/actions/chat';
import { uploadFile } from '@/core/media';
import { call } from '@/core/operation';
import { readReply } from '@/core/reply';
import type { ChatMessage } from '@/core/store/im';
import { STORE_INSTANCE } from '@/core/store/instance';
import { guid } from '@/core/utils/values';
import type { UploadRequest } from '@/platform/upload';
import { type ChatSession, heldOf, isUnsent, PICTURE, THIS_RUN, VOICE } from './messages';

/** `Body` is the text, or the URL of the picture or the recording; `BizUrl` is the server's path of the latter. */
type Outgoing = Pick<ChatMessage, 'MessageType' | 'Body' | 'BodyLength' | 'BizUrl'>;

/**
 * Shows the message at once and sends it. If that fails, the message is marked as failed. To send it again, its old ID
 * is given, so that it can't arrive twice.
 */
export async function sendToChat({ SessionID, SessionType }: ChatSession, content: Outgoing, ID = guid()) {
  const store = STORE_INSTANCE;
  const user = store?.getState().user.userInfo;
  if (!store || !user) return;
  const { MessageType, Body, BodyLength, BizUrl } = content;
  // The phone's clock may be slow: the message would stand above the latest ones, where a failed one isn't noticed.
  const serverTimes = heldOf(store.getState().im, SessionID).map(
    (held) => (held.DataVersionNo && held.SendDateOrder) || 0,
  );
  const messageInfo: ChatMessage = {
    MessageType,
    Body,
    BodyLength,
    BizUrl,
    ID,
    SessionID,
    Sender: user.uid,
    SenderInfo: { uid: user.uid, chinese_name: user.chinese_name, icon: user.icon_large },
    SendDateOrder: Math.max(Math.floor(Date.now() / 1000), ...serverTimes),
    SenderStatus: 1,
    sendingRun: THIS_RUN,
  };
  // The store only accepts a sent message for a session that it knows, but the history may not be loaded yet.
  store.dispatch({ type: 'LOADED_USER_HISTORY_MESSAGES', data: { SessionID, data_list: [] } });
  store.dispatch({ type: 'USER_MESSAGE_SEND', data: { messageInfo } });

  const reply = await call(sendMessage(ID, SessionID, SessionType, BizUrl ?? Body, '', BodyLength ?? 0, MessageType));
  // If the message has arrived with the new messages meanwhile, only the response was lost.
  const hasArrived = () => heldOf(store.getState().im, SessionID).some((held) => held.ID === ID && held.DataVersionNo);
  if (hasArrived()) return;
  store.dispatch(messageAnswered(SessionID, ID, !reply.ok));
  if (!reply.ok) toast(reply.message);
}

/** Sends a failed message again. Its file isn't uploaded again. Does nothing if that is already under way. */
export function sendAgain(session: ChatSession, ID: string) {
  const message =
    STORE_INSTANCE && heldOf(STORE_INSTANCE.getState().im, session.SessionID).find((one) => one.ID === ID);
  if (!message || !isUnsent(message)) return;
  // Also marks a message as failed that was being sent when the app was closed: only failed ones can be replaced.
  STORE_INSTANCE?.dispatch(messageAnswered(session.SessionID, ID, true));
  void sendToChat(session, message, ID);
}

/** Uploads and sends a photo, or a recording with its seconds. Returns false and shows a toast if it failed. */
export async function doUpload(session: ChatSession, file: UploadRequest['file'], audio_duration?: number) {
  const reply = await uploadFile('xuetang/IM_UploadMedia', {}, file, { field: 'file[]' });
  const { ok, message } = readReply(reply);
  const { BizType: MessageType, cover: Body, BizUrl } = reply;
  if (!ok || (MessageType !== PICTURE && MessageType !== VOICE)) {
    toast(ok ? '无法发送该类型的文件' : message);
    return false;
  }
  await sendToChat(session, {
    MessageType,
    Body,
    BizUrl,
    ...(MessageType === VOICE && { BodyLength: audio_duration }),
  });
  return true;
}
