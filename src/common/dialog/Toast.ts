export type ToastType = 'info' | 'success' | 'fail' | 'offline' | 'loading';

export interface ShownToast {
  content: string;
  type: ToastType;
  /** The screen beneath can't be used meanwhile. */
  mask: boolean;
}

type Rest = [duration?: number | null, onClose?: (() => void) | null, mask?: boolean | null];

let shown: ShownToast | undefined;
let timer: ReturnType<typeof setTimeout> | undefined;
const listeners = new Set<() => void>();

function change(next: ShownToast | undefined) {
  clearTimeout(timer);
  shown = next;
  for (const listener of listeners) listener();
}

export const shownToast = () => shown;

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

  /** `duration` in seconds, 3 when absent; 0 stays until `hide` or the next toast. */
  const notice = (content: string, type: ToastType, ...[duration, onClose, mask]: Rest) => {
    own = { content, type, mask: mask ?? true };
    change(own);
    const seconds = duration ?? 3;
    if (seconds <= 0) return;
    timer = setTimeout(() => {
      change(undefined);
      onClose?.();
    }, seconds * 1000);
  };
  const typed =
    (type: ToastType) =>
    (content: string, ...rest: Rest) =>
      notice(content, type, ...rest);

  return {
    notice,
    info: typed('info'),
    success: typed('success'),
    fail: typed('fail'),
    offline: typed('offline'),
    /** A spinner with the text, while a request runs. */
    loading: typed('loading'),
    show: (content: string, duration?: number | null, mask?: boolean | null) =>
      notice(content, 'info', duration, undefined, mask),
    showSubmit: typed('info'),
    hide: () => {
      if (own && own === shown) change(undefined);
    },
  };
}

export type ToastFunctions = ReturnType<typeof toastFunctions>;

/** For any code, also outside of a screen. What it shows outlives the screen that called it. */
export const Toast = toastFunctions();

const seconds = { short: 2, standard: 3, long: 4 };

export const toastShort = (text: string) => Toast.info(text, seconds.short, null, false);
export const toast = (text: string) => Toast.info(text, seconds.long, null, false);
export const toastSuccess = (text: string) => Toast.success(text, seconds.standard, null, false);
export const hideToast = () => Toast.hide();
