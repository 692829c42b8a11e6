import { signal } from '@/core/signal';

export type ToastType = 'info' | 'success' | 'fail' | 'offline' | 'loading';

interface ShownToast {
  content: string;
  type: ToastType;
  /** Blocks the screen meanwhile. */
  mask: boolean;
}

interface ToastOptions {
  /** 0: stays until `hide` or the next toast. Absent: 3, but a spinner stays. */
  seconds?: number;
  /** Blocks the screen meanwhile. Absent: only for a spinner. */
  mask?: boolean;
  /** Called when the time is over, not when the toast is replaced or hidden. */
  onClose?: () => void;
}

let shown: ShownToast | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
const { tell, watch } = signal();
export const watchToast = watch;

/** The toast to show once the present one has disappeared. */
let afterwards: { failure: string; said: string; stillHolds: () => boolean } | undefined;

function change(next: ShownToast | undefined) {
  clearTimeout(timer);
  shown = next;
  tell();
  if (afterwards && shown?.content.startsWith(afterwards.failure)) afterwards = undefined;
  if (shown || !afterwards) return;
  const { said, stillHolds } = afterwards;
  afterwards = undefined;
  if (stillHolds()) toastShort(said);
}

export const shownToast = () => shown;

/** Hides the toast, whoever has shown it. */
export function clearToast() {
  afterwards = undefined;
  change(undefined);
}

/**
 * Creates functions that show toasts. There is only one toast at a time: a new one replaces the old one. `hide` only
 * hides a toast of this set.
 */
export function toastFunctions() {
  let own: ShownToast | undefined;

  const notice = (content: string, type: ToastType, options: ToastOptions = {}) => {
    const waits = type === 'loading';
    const { seconds = waits ? 0 : 3, mask = waits, onClose } = options;
    own = { content, type, mask };
    change(own);
    if (seconds <= 0) return;
    timer = setTimeout(() => {
      change(undefined);
      onClose?.();
    }, seconds * 1000);
  };
  const typed = (type: ToastType) => (content: string, options?: ToastOptions) => notice(content, type, options);

  return {
    notice,
    info: typed('info'),
    success: typed('success'),
    fail: typed('fail'),
    offline: typed('offline'),
    /** A spinner with a text, while a request is pending. */
    loading: typed('loading'),
    show: typed('info'),
    showSubmit: (content: string) => notice(content, 'info', { mask: true }),
    hide: () => {
      if (own && own === shown) change(undefined);
    },
  };
}

export type ToastFunctions = ReturnType<typeof toastFunctions>;

/** For all code, also outside of components. Its toasts stay when the screen that has shown them closes. */
export const Toast = toastFunctions();

export const toastShort = (text: string) => Toast.info(text, { seconds: 2 });
export const toast = (text: string) => Toast.info(text, { seconds: 4 });
export const toastSuccess = (text: string) => Toast.success(text);
export const hideToast = () => Toast.hide();

/**
 * For a failure in the background, such as that of the reload after a save. Shows it after the present toast (perhaps
 * "保存成功"), if it `stillHolds` by then. "刷新失败" tells it apart from a failure of the save itself.
 */
export function toastAfterwards(failure: string, stillHolds: () => boolean, isReload = true) {
  const said = isReload ? `刷新失败：${failure}` : failure;
  if (!shown) toastShort(said);
  // A save that failed for the same reason has shown it already.
  else if (!shown.content.startsWith(failure) && shown.content !== said) afterwards = { failure, said, stillHolds };
}
