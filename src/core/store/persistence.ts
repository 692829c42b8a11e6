import { onBackground } from '@/platform/appState';
import { vault } from '@/platform/vault';
import type { AppStore, RootState } from './index';

const ENTRY = 'state.';
/** Several actions in a row become one write. */
const GATHER_MS = 100;

type Name = keyof RootState;

/** The saved slices, each laid over its first state. A copy that can't be read counts as none. */
export async function restore(first: RootState): Promise<Partial<RootState>> {
  const entries = await Promise.all(
    (Object.keys(first) as Name[]).map(async (name) => {
      try {
        const text = await vault.read(ENTRY + name);
        const saved = text && JSON.parse(text);
        return saved && typeof saved === 'object' ? [name, { ...first[name], ...saved }] : undefined;
      } catch (error) {
        console.warn(`The saved "${name}" is unreadable and starts afresh`, error);
        return undefined;
      }
    }),
  );
  return Object.fromEntries(entries.filter((entry) => entry !== undefined));
}

/**
 * Writes each slice that changed, and only those, one write a slice at a time. What a full disk refuses is written
 * again with the next change. Hands back a function that writes what is due at once.
 */
export function saveChanges(store: AppStore) {
  const saved = { ...store.getState() };
  const writing = new Set<Name>();
  let timer: ReturnType<typeof setTimeout> | undefined;

  const save = async (name: Name) => {
    if (writing.has(name)) return;
    writing.add(name);
    const before = saved[name];
    const current = store.getState()[name];
    try {
      saved[name] = current as never;
      await vault.write(ENTRY + name, JSON.stringify(current));
    } catch (error) {
      saved[name] = before as never;
      console.warn(`"${name}" could not be saved`, error);
      return;
    } finally {
      writing.delete(name);
    }
    if (store.getState()[name] !== current) await save(name);
  };

  const flush = () => {
    clearTimeout(timer);
    timer = undefined;
    const state = store.getState();
    const due = (Object.keys(state) as Name[]).filter((name) => state[name] !== saved[name]);
    return Promise.all(due.map(save));
  };

  let last = store.getState();
  store.subscribe(() => {
    const state = store.getState();
    if (state === last) return;
    const isLogin = state.user.isLoggedIn && !last.user.isLoggedIn;
    last = state;
    // A page that is loaded anew right after the login must not ask for it again.
    if (isLogin) flush();
    else timer ??= setTimeout(flush, GATHER_MS);
  });
  onBackground(flush);
  return flush;
}
