import { rootReducer } from '../store';
import type { Action } from '../store/dispatch';
import { setStoreInstance } from '../store/instance';
import type { Wire } from '../types';

/** Replaces the app's store with one that isn't saved. The privacy policy is accepted, so that requests are sent. */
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
