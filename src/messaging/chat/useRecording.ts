import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { explainPermission, toast } from '@/common/dialog';
import { askPermission } from '@/common/media';
import { keepAwake } from '@/platform/keepAwake';
import { permissions } from '@/platform/permissions';
import { type RecordedFile, useRecorder } from '@/platform/recorder';

const LONGEST_SECONDS = 180;
const MICROPHONE_DIALOG = 2;

interface State {
  recording: boolean;
  /** In whole seconds. */
  currentTime: number;
  /** Set once the recording is finished. */
  file?: RecordedFile;
}

const idle: State = { recording: false, currentTime: 0 };

/** Recordings whose upload failed, by the chat's key: the upload may fail after the chat was left. */
const takenBack = new Map<string, State>();

/** Records one voice message, until it is sent or discarded. */
export function useRecording(key: string) {
  const recorder = useRecorder();
  const [state, setState] = useState(takenBack.get(key) ?? idle);
  /** Starting and stopping wait for one another, so that a discarded recording can't reappear. */
  const steps = useRef(Promise.resolve());
  const running = useRef(false);

  const inTurn = (step: () => Promise<void>) => {
    steps.current = steps.current.then(step).catch((error) => {
      console.warn('The recorder failed', error);
      running.current = false;
      setState(idle);
      // A browser asks for the permission only when the recording starts.
      if (error?.name === 'NotAllowedError') explainPermission(MICROPHONE_DIALOG, permissions.openSettings);
      else toast('录音失败，请检查麦克风');
    });
  };
  const halt = async () => {
    if (!running.current) return undefined;
    running.current = false;
    return recorder.stop();
  };

  const _finishRecording = (file: RecordedFile) =>
    setState(({ currentTime }) => ({ recording: false, currentTime, file }));

  const _record = () =>
    inTurn(async () => {
      if (running.current || !(await askPermission('microphone'))) return;
      await recorder.start();
      takenBack.delete(key);
      running.current = true;
      setState({ recording: true, currentTime: 0 });
    });
  const _stop = () =>
    inTurn(async () => {
      const file = await halt();
      if (file) _finishRecording(file);
    });
  const recordControlInit = () =>
    inTurn(async () => {
      takenBack.delete(key);
      setState(idle);
      await halt();
    });

  /** Restores a recording whose upload failed, to send it again, unless a new one was started meanwhile. */
  const takeBack = (file: RecordedFile, currentTime: number) =>
    inTurn(async () => {
      const recording = { recording: false, currentTime, file };
      takenBack.set(key, recording);
      setState((now) => (now === idle ? recording : now));
    });

  const tick = useEffectEvent(() => {
    if (!running.current) return;
    const currentTime = Math.max(1, Math.floor(recorder.seconds()));
    if (currentTime !== state.currentTime) setState({ recording: true, currentTime });
    if (currentTime >= LONGEST_SECONDS) _stop();
  });
  useEffect(() => {
    if (!state.recording) return;
    const letSleep = keepAwake();
    const timer = setInterval(() => tick(), 250);
    return () => {
      clearInterval(timer);
      letSleep();
    };
  }, [state.recording]);

  const leave = useEffectEvent(() =>
    steps.current.then(halt).catch((error) => console.warn('The recorder is gone', error)),
  );
  useEffect(() => () => void leave(), []);

  return { ...state, _record, _stop, recordControlInit, takeBack };
}
