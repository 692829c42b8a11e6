import { useEffect, useState } from 'react';
import { toast, toastFunctions } from '@/common/dialog/Toast';

/**
 * Adds work that a save must wait for, such as an upload. Resolves to true, or else to false or an error message. While
 * the user waits for it, `waiting` is shown, "上传中..." by default.
 */
export type Hold = (work: Promise<boolean | string>, waiting?: string) => void;

const UPLOADING = '上传中...';

function heldWork() {
  const running = new Map<Promise<string>, string>();
  const toasts = toastFunctions();
  const state = { closed: false };
  const hold: Hold = (work, waiting = UPLOADING) => {
    const failure = work
      .catch(() => false)
      .then((result) => (result === true ? '' : result || '有文件未能上传'))
      .finally(() => running.delete(failure));
    running.set(failure, waiting);
  };
  const settled = async () => {
    if (running.size === 0) return !state.closed;
    toasts.loading([...running.values()][0], { mask: false });
    const isUpload = [...running.values()].includes(UPLOADING);
    const failures: string[] = [];
    // More may be added in the meantime.
    while (running.size > 0) failures.push(...(await Promise.all(running.keys())).filter(Boolean));
    // Renders the results first, so that the save reads them.
    await new Promise((drawn) => setTimeout(drawn));
    toasts.hide();
    if (state.closed) return false;
    const next = isUpload ? '请重新添加文件后再保存' : '请核对后再保存';
    if (failures.length > 0) toast(`${failures.join('\n')}，内容尚未保存。${next}`);
    return failures.length === 0;
  };
  return { state, hide: toasts.hide, work: { hold, settled, isHeld: () => running.size > 0 } };
}

/**
 * Lets a save wait for uploads. Pass `hold` to the fields. `settled` resolves to true once all are done, or to false if
 * one failed (the user has been told) or the form was closed. Read the form's values after it, not before.
 */
export function useHeldWork() {
  const [{ state, hide, work }] = useState(heldWork);
  useEffect(() => {
    state.closed = false;
    return () => {
      state.closed = true;
      hide();
    };
  }, [state, hide]);
  return work;
}
