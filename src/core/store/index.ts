// `createStore` still works: it is marked as legacy only to recommend a toolkit, which would slow the start down.
import { applyMiddleware, legacy_createStore as createStore } from 'redux';
import { course } from './course';
import { dic } from './dic';
import { type Action, type Dispatch, operationsAndLists } from './dispatch';
import { dr } from './dr';
import { ex } from './ex';
import { file } from './file';
import { im } from './im';
import { menu } from './menu';
import { netInfo } from './netInfo';
import { notice } from './notice';
import { organization } from './organization';
import { other } from './other';
import { keepSaved } from './persistence';
import { role } from './role';
import { teach } from './teach';
import { ts } from './ts';
import { tuiguan } from './tuiguan';
import { loginKeyOf, losesOrganisation, user } from './user';
import { zixun } from './zixun';

/** The slices, in the order in which they get each action. */
const reducers = {
  user,
  im,
  teach,
  dic,
  menu,
  notice,
  zixun,
  netInfo,
  organization,
  role,
  file,
  course,
  other,
  ex,
  dr,
  tuiguan,
  ts,
};

type Reducers = typeof reducers;
export type RootState = { [Name in keyof Reducers]: ReturnType<Reducers[Name]> };
export interface AppStore {
  dispatch: Dispatch;
  getState: () => RootState;
  subscribe: (listener: () => void) => () => void;
}

/** Replaces the initial state with the saved one. Dispatched only in this file. */
const RESTORED = 'STORE_RESTORED';

export function rootReducer(state: RootState | undefined, action: Action): RootState {
  if (action.type === RESTORED) return { ...state!, ...action.data };
  const effective = losesOrganisation(state?.user, action) ? { type: 'LOGGED_OUT' } : action;
  const next: Record<string, object> = {};
  let changed = !state;
  for (const name of Object.keys(reducers) as (keyof Reducers)[]) {
    const reduce = reducers[name] as (slice: object | undefined, action: Action) => object;
    next[name] = reduce(state?.[name], effective);
    changed ||= next[name] !== state?.[name];
  }
  if (!changed) return state!;
  // After a switch of organisation, the old menus, lessons and badges must not show until the new ones are loaded.
  const switched =
    state?.user.isLoggedIn &&
    action.type === 'LOGGED_IN' &&
    loginKeyOf(state.user) !== loginKeyOf((next as RootState).user);
  return switched ? rootReducer(next as RootState, { type: 'ORGANISATION_SWITCHED' }) : (next as RootState);
}

/**
 * Creates the store and restores the saved state; `onReady` is called once that is done, `onUnsaved` when the state
 * can't be saved, as on a full disk. Actions are never logged: some carry passwords.
 */
export function configureStore(onReady: () => void, onUnsaved?: () => void): AppStore {
  const store = createStore(rootReducer as never, applyMiddleware(operationsAndLists)) as unknown as AppStore;
  void keepSaved(store, (data) => store.dispatch({ type: RESTORED, data }), onUnsaved).then(onReady);
  return store;
}
