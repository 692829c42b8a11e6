import { useCallback, useEffect, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { toastShort } from '@/common/dialog';
import { batchSetMessageRead } from '@/core/actions/chat';
import { call } from '@/core/operation';
import type { ChatMessage } from '@/core/store/im';
import { playSound } from '@/platform/sound';
import { nextVoice } from './messages';

/** Plays the voice messages of a chat, one at a time, followed by those that the user hasn't heard yet. */
export function useVoices(messages: ChatMessage[], me: string) {
  const dispatch = useDispatch();
  const newest = useRef(messages);
  newest.current = messages;
  const currentAudioMessage = useRef<{ ID: string; stop: () => void }>(undefined);

  const stop = useCallback(() => {
    currentAudioMessage.current?.stop();
    currentAudioMessage.current = undefined;
    dispatch({ type: 'IM_AUDIO_PLAYING', data: '' });
  }, [dispatch]);

  /** Plays a voice message, or stops it if it is playing. */
  const playAudioHandler = useCallback(
    function start({ ID, SessionID, Body }: ChatMessage) {
      const wasPlaying = currentAudioMessage.current?.ID === ID;
      stop();
      if (wasPlaying) return;
      dispatch({ type: 'IM_AUDIO_PLAYING', data: ID });
      call(batchSetMessageRead([ID], SessionID));
      const autoPlayNextMessage = () => {
        const next = nextVoice(newest.current, ID, me);
        if (next) start(next);
      };
      const onEnd = (failed: boolean) => {
        stop();
        if (failed) toastShort('语音播放失败，请稍后再试');
        else autoPlayNextMessage();
      };
      currentAudioMessage.current = { ID, stop: playSound(Body, { onEnd }) };
    },
    [dispatch, stop, me],
  );

  useEffect(() => {
    // The restored state may name a message that was playing when the app was closed.
    stop();
    return stop;
  }, [stop]);
  return { playAudioHandler, stop };
}
