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
  /** Whole seconds. */
  currentTime: number;
  /** There once the recording is finished. */
  file?: RecordedFile;
}

const idle: State = { recording: false, currentTime: 0 };

/** One voice from its recording until it is sent or dropped. */
export function useRecording() {
  const recorder = useRecorder();
  const [state, setState] = useState(idle);
  /** Starting and stopping take time; each waits for the one before, so a dropped recording never comes back. */
  const steps = useRef(Promise.resolve());
  const running = useRef(false);

  const inTurn = (step: () => Promise<void>) => {
    steps.current = steps.current.then(step).catch((error) => {
      console.warn('The recorder failed', error);
      running.current = false;
      setState(idle);
      // A browser asks for the microphone only when it is used.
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
      setState(idle);
      await halt();
    });

  /** A voice whose upload failed can be sent again, unless another one was begun meanwhile. */
  const takeBack = (file: RecordedFile, currentTime: number) =>
    inTurn(async () => setState((now) => (now === idle ? { recording: false, currentTime, file } : now)));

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
