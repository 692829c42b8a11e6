import { onBackground } from '@/platform/appState';
import { loginMark } from '@/platform/loginMark';
import { vault } from '@/platform/vault';
import type { Wire } from '../types';
import type { AppStore, RootState } from './index';
import { loginKeyOf } from './user';

const ENTRY = 'state.';
const RETRY_MS = 10_000;

type Name = keyof RootState;

const isRecord = (value: unknown) => typeof value === 'object' && value !== null && !Array.isArray(value);

/** The saved value as far as it has the shape of the first state: another version of the app may have written it. */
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

/** The saved slices, each laid over its first state. A copy that can't be read counts as none. */
async function read(first: RootState): Promise<RootState> {
  const entries = (Object.keys(first) as Name[]).map(async (name) => {
    try {
      const text = await vault.read(ENTRY + name);
      return [name, text ? fitted(first[name], JSON.parse(text)) : first[name]];
    } catch (error) {
      console.warn(`The saved "${name}" is unreadable and starts afresh`, error);
      return [name, first[name]];
    }
  });
  return Object.fromEntries(await Promise.all(entries));
}

let writeAll = async () => {};
/** Settles when what the store holds now is on the disk, or was refused by it. */
export const saveNow = () => writeAll();

let startAfresh = async () => {};
/** The last way out when the app can't be drawn with what was saved: everything starts as on the first day. */
export const dropSavedState = () => startAfresh();

/**
 * Lays the saved state over the store with `lay`, then writes each slice that changes, one write a slice at a time.
 * What a full disk refuses is tried again. In a browser several pages share the saved copy: a page whose login another
 * one has ended or replaced takes that one's state and writes nothing of its own over it.
 */
export async function keepSaved(store: AppStore, lay: (state: RootState) => void, onUnsaved?: () => void) {
  const first = store.getState();
  let saved: Partial<RootState> = {};
  let loginKey = '';
  /** Other pages have yet to hear of this page's login. */
  let mustAnnounceLogin = false;
  let mark: string | undefined;
  let reading: Promise<void> | undefined;
  let hasWarned = false;
  let retry: ReturnType<typeof setTimeout> | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const writing = new Map<Name, Promise<void>>();

  const takeOver = async () => {
    const known = loginMark.read();
    const state = await read(first);
    // A login that was held for a change of password doesn't outlive its form.
    state.user = { ...state.user, loginToken: null };
    const found = { ...state };
    // A consent that was given here stands, although there may have been no room to save it.
    if (store.getState().other.isReadPolicy) state.other = { ...state.other, isReadPolicy: true };
    const wasLoggedIn = Boolean(loginKey);
    [saved, loginKey, mark, mustAnnounceLogin] = [found, loginKeyOf(state.user), known, false];
    lay(state);
    // The page that logged out has not written all of it yet, or was closed before.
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
      try {
        await vault.write(ENTRY + name, JSON.stringify(current));
      } catch (error) {
        console.warn(`"${name}" could not be saved`, error);
        if (!hasWarned) onUnsaved?.();
        hasWarned = true;
        clearTimeout(retry);
        retry = setTimeout(flush, RETRY_MS);
        return;
      }
      saved[name] = current as never;
    }
  };

  async function flush(): Promise<void> {
    clearTimeout(timer);
    timer = undefined;
    if (reading) return;
    if (loginMark.read() !== mark) {
      reading = takeOver();
      await reading;
      reading = undefined;
      return flush();
    }
    const state = store.getState();
    if (loginKey !== loginKeyOf(state.user)) {
      loginKey = loginKeyOf(state.user);
      // Another page may have saved things of the last login in slices that never changed here.
      saved = {};
      // A logout counts at once; a login when it can be read, else the saved one before it would count again.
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

  await takeOver();
  store.subscribe(() => {
    if (loginKeyOf(store.getState().user) !== loginKey) void flush();
    // Several actions in a row become one write; no longer than that, for the page may be closed at any moment.
    else timer ??= setTimeout(flush);
  });
  loginMark.onChange(flush);
  onBackground(flush);
  writeAll = flush;
  startAfresh = () => {
    lay(first);
    return flush();
  };
  void flush();
}
