import { rootReducer } from '../store';
import type { Action } from '../store/dispatch';
import { setStoreInstance } from '../store/instance';
import type { Wire } from '../types';

/** The app's store in memory only, in the place of the real one. The privacy policy is accepted: requests go out. */
export function memoryStore() {
  let state = rootReducer(undefined, { type: 'OTHER_READ_POLICY' });
  const listeners = new Set<() => void>();
  const store = {
    getState: () => state,
    dispatch(what: Wire): Wire {
      if (typeof what === 'function') return what(store.dispatch);
      state = rootReducer(state, what as Action);
      for (const listener of listeners) listener();
      return what;
    },
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
  };
  setStoreInstance(store);
  return store;
}
