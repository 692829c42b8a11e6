import { isInBackground, onBackground } from '@/platform/appState';
import { loginMark } from '@/platform/loginMark';
import { vault } from '@/platform/vault';
import type { Wire } from '../types';
import { takeSpellings, withPlainValues } from '../utils/plainValues';
import type { AppStore, RootState } from './index';
import { isShared, withOtherTabs } from './tabs';
import { trimmed } from './trimmed';
import { loginKeyOf } from './user';

const ENTRY = 'state.';
const RETRY_MS = 10_000;

type Name = keyof RootState;

const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);

/**
 * The saved value, with initial values where it lacks something or has another shape: another version of the app may
 * have written it.
 */
function fitted(first: Wire, saved: Wire): Wire {
  if (saved === undefined) return first;
  if (Array.isArray(first)) {
    if (!Array.isArray(saved)) return first;
    return [...first.map((each, at) => fitted(each, saved[at])), ...saved.slice(first.length)];
  }
  if (!isRecord(first)) return saved;
  if (!isRecord(saved)) return first;
  return { ...saved, ...Object.fromEntries(Object.keys(first).map((key) => [key, fitted(first[key], saved[key])])) };
}

/** A saved slice. If it is missing or unreadable, the initial one. */
function parsed(first: RootState, name: Name, text: string | null | undefined) {
  try {
    return text ? fitted(first[name], withPlainValues(JSON.parse(text))) : first[name];
  } catch (error) {
    console.warn(`The saved "${name}" is unreadable and starts afresh`, error);
    return first[name];
  }
}

async function read(first: RootState): Promise<RootState> {
  const names = Object.keys(first) as Name[];
  const texts = await Promise.all(names.map((name) => vault.read(ENTRY + name)));
  // `user` is the first slice: its ids stay spelt as they came with the profile, and the other slices follow.
  takeSpellings(texts[0] ?? '');
  return Object.fromEntries(names.map((name, at) => [name, parsed(first, name, texts[at])])) as RootState;
}

let writeAll = async () => {};
/** Resolves once the current state is written, or writing it has failed. */
export const saveNow = () => writeAll();

let startAfresh = async () => {};
/** Resets the store and the saved state. The last resort when the app can't render with what was saved. */
export const dropSavedState = () => startAfresh();

/**
 * Restores the saved state with `restore`, then writes every slice that changes, with one write at a time per slice.
 * Failed writes, as on a full disk, are retried. In a browser, several tabs share the saved state: when another tab has
 * logged in or out, this one loads the state of that tab instead of overwriting it, and what other tabs have added to
 * lists that only this device has is kept.
 */
export async function keepSaved(store: AppStore, restore: (state: RootState) => void, onUnsaved?: () => void) {
  const first = store.getState();
  /** The slices of this tab, as they were when they were last read or written. */
  let saved: Partial<RootState> = {};
  /** The same slices with what other tabs have added. */
  let inVault: Partial<RootState> = {};
  let loginKey = '';
  /** This tab has logged in, and the other tabs haven't been told yet. */
  let mustAnnounceLogin = false;
  let mark: string | undefined;
  let reading: Promise<void> | undefined;
  let hasWarned = false;
  let retry: ReturnType<typeof setTimeout> | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const writing = new Map<Name, Promise<void>>();

  const loadSaved = async () => {
    const known = loginMark.read();
    const state = await read(first);
    // This token was only for the form of a forced password change, which is gone.
    state.user = { ...state.user, loginToken: null };
    const found = { ...state };
    for (const name of Object.keys(state) as Name[]) {
      const slice = trimmed(name, state[name]);
      if (slice === state[name]) continue;
      state[name] = slice as never;
      // A copy counts as another state, so that the shorter one is saved at once.
      found[name] = { ...slice } as never;
    }
    // Keep a consent given in this tab, even if it couldn't be saved.
    if (store.getState().other.isReadPolicy) state.other = { ...state.other, isReadPolicy: true };
    const wasLoggedIn = Boolean(loginKey);
    [saved, inVault, loginKey, mark, mustAnnounceLogin] = [found, {}, loginKeyOf(state.user), known, false];
    restore(state);
    // Another tab has logged out, but hasn't written its state yet, or was closed before it could.
    if ((loginKey || wasLoggedIn) && mark?.startsWith('out')) {
      loginKey = '';
      store.dispatch({ type: 'LOGGED_OUT' });
    }
  };

  const renewMark = () => {
    loginMark.renew(Boolean(loginKey));
    mark = loginMark.read();
  };

  const write = async (name: Name) => {
    while (!reading && store.getState()[name] !== saved[name]) {
      const current = store.getState()[name];
      // Replaced when the login changes: this write then doesn't count any more.
      const known = saved;
      const before = known[name];
      let written = current;
      try {
        if (before && isShared(name)) {
          await vault.update(ENTRY + name, (text) => {
            if (text) inVault[name] = parsed(first, name, text) as never;
            written = withOtherTabs(name, before, current, inVault[name] ?? before);
            return JSON.stringify(trimmed(name, written));
          });
        } else await vault.write(ENTRY + name, JSON.stringify(trimmed(name, current)));
      } catch (error) {
        console.warn(`"${name}" could not be saved`, error);
        if (!hasWarned) onUnsaved?.();
        hasWarned = true;
        clearTimeout(retry);
        retry = setTimeout(flush, RETRY_MS);
        return;
      }
      known[name] = current as never;
      inVault[name] = written as never;
    }
  };

  async function flush(): Promise<void> {
    clearTimeout(timer);
    timer = undefined;
    if (reading) return;
    if (loginMark.read() !== mark) {
      reading = loadSaved();
      await reading;
      reading = undefined;
      return flush();
    }
    const state = store.getState();
    if (loginKey !== loginKeyOf(state.user)) {
      const isSwitch = Boolean(loginKey && loginKeyOf(state.user));
      loginKey = loginKeyOf(state.user);
      // Write all slices: other tabs may have saved data of the previous login in those that didn't change here. Only
      // drafts and downloads outlive a switch of organisation, also those of other tabs.
      saved = isSwitch ? { dr: saved.dr, file: saved.file } : {};
      // Other tabs are told of a logout at once, but of a login only once it is saved: they load it from there.
      mustAnnounceLogin = Boolean(loginKey);
      if (!loginKey) renewMark();
    }
    for (const name of Object.keys(state) as Name[]) {
      if (state[name] === saved[name] || writing.has(name)) continue;
      writing.set(
        name,
        write(name).finally(() => writing.delete(name)),
      );
    }
    await Promise.all(writing.values());
    if (mustAnnounceLogin && saved.user && loginKeyOf(saved.user) === loginKey && loginMark.read() === mark) {
      mustAnnounceLogin = false;
      renewMark();
    }
  }

  await loadSaved();
  store.subscribe(() => {
    // On Android, timers don't run in the background.
    if (loginKeyOf(store.getState().user) !== loginKey || isInBackground()) void flush();
    // Actions in the same tick share one write. Don't wait any longer: the tab may be closed at any moment.
    else timer ??= setTimeout(flush);
  });
  loginMark.onChange(flush);
  onBackground(flush);
  writeAll = flush;
  startAfresh = () => {
    saved = {};
    restore(first);
    return flush();
  };
  void flush();
}
