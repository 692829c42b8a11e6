export type ToastType = 'info' | 'success' | 'fail' | 'offline' | 'loading';

interface ShownToast {
  content: string;
  type: ToastType;
  /** The screen beneath can't be used meanwhile. */
  mask: boolean;
}

interface ToastOptions {
  /** 0 stays until `hide` or the next toast. Absent: 3, but a spinner stays. */
  seconds?: number;
  /** The screen beneath can't be used meanwhile. Absent: only under a spinner. */
  mask?: boolean;
  /** When its time is over. */
  onClose?: () => void;
}

let shown: ShownToast | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
const listeners = new Set<() => void>();

/** What is to be said once the toast on the screen has gone. */
let afterwards: { failure: string; said: string; stillHolds: () => boolean } | undefined;

function change(next: ShownToast | undefined) {
  clearTimeout(timer);
  shown = next;
  for (const listener of listeners) listener();
  if (afterwards && shown?.content.startsWith(afterwards.failure)) afterwards = undefined;
  if (shown || !afterwards) return;
  const { said, stillHolds } = afterwards;
  afterwards = undefined;
  if (stillHolds()) toastShort(said);
}

export const shownToast = () => shown;

/** Takes the toast away, whoever showed it. */
export function clearToast() {
  afterwards = undefined;
  change(undefined);
}

export function watchToast(listener: () => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/**
 * The functions that show short messages. There is one toast on the screen: a new one takes the place of the old. Each
 * set hides only what it showed itself.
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
    /** A spinner with the text, while a request runs. */
    loading: typed('loading'),
    show: typed('info'),
    showSubmit: (content: string) => notice(content, 'info', { mask: true }),
    hide: () => {
      if (own && own === shown) change(undefined);
    },
  };
}

export type ToastFunctions = ReturnType<typeof toastFunctions>;

/** For any code, also outside of a screen. What it shows outlives the screen that called it. */
export const Toast = toastFunctions();

export const toastShort = (text: string) => Toast.info(text, { seconds: 2 });
/**
 * For a failure that nobody waits for, such as that of the reload after a save: says it once the toast on the screen,
 * perhaps "保存成功", has been read, if it `stillHolds` by then. After a save that says nothing, a reload's failure must
 * not look like that of the save.
 */
export function toastAfterwards(failure: string, stillHolds: () => boolean, isReload = true) {
  const said = isReload ? `刷新失败：${failure}` : failure;
  if (!shown) toastShort(said);
  // A save that failed for the same reason has said so already.
  else if (!shown.content.startsWith(failure)) afterwards = { failure, said, stillHolds };
}
export const toast = (text: string) => Toast.info(text, { seconds: 4 });
export const toastSuccess = (text: string) => Toast.success(text);
export const hideToast = () => Toast.hide();
