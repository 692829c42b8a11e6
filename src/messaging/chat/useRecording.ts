import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { explainPermission, toast } from '@/common/dialog';
import { askPermission } from '@/common/media';
import { keepAwake } from '@/platform/keepAwake';
import { permissions } from '@/platform/permissions';
import { type RecordedFile, useRecorder } from '@/platform/recorder';

const LONGEST_SECONDS = 180;
const MICROPHONE_DIALOG = 2;

interface State {
  isRunning: boolean;
  seconds: number;
  /** There once the recording is finished. */
  file?: RecordedFile;
}

const idle: State = { isRunning: false, seconds: 0 };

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

  const start = () =>
    inTurn(async () => {
      if (running.current || !(await askPermission('microphone'))) return;
      await recorder.start();
      running.current = true;
      setState({ isRunning: true, seconds: 0 });
    });
  const finish = () =>
    inTurn(async () => {
      const file = await halt();
      if (file) setState(({ seconds }) => ({ isRunning: false, seconds, file }));
    });
  const drop = () =>
    inTurn(async () => {
      setState(idle);
      await halt();
    });

  const tick = useEffectEvent(() => {
    if (!running.current) return;
    const seconds = Math.max(1, Math.floor(recorder.seconds()));
    if (seconds !== state.seconds) setState({ isRunning: true, seconds });
    if (seconds >= LONGEST_SECONDS) finish();
  });
  useEffect(() => {
    if (!state.isRunning) return;
    const letSleep = keepAwake();
    const timer = setInterval(() => tick(), 250);
    return () => {
      clearInterval(timer);
      letSleep();
    };
  }, [state.isRunning]);

  const leave = useEffectEvent(() =>
    steps.current.then(halt).catch((error) => console.warn('The recorder is gone', error)),
  );
  useEffect(() => () => void leave(), []);

  return { ...state, start, finish, drop };
}
