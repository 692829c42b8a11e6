// The plain store under its unfashionable name: of the toolkit around it nothing would be used here, and it would run
// before the first screen.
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

/** The slices in the order in which they see an action. */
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

/** Lays a saved copy over the first state; only the store itself dispatches it. */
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
  // Menus, lessons and badges of one organisation must not stand in the next until its own have come.
  const switched =
    state?.user.isLoggedIn &&
    action.type === 'LOGGED_IN' &&
    loginKeyOf(state.user) !== loginKeyOf((next as RootState).user);
  return switched ? rootReducer(next as RootState, { type: 'DESK_CHANGED' }) : (next as RootState);
}

/**
 * Builds the store and starts reading the saved copy; `onReady` runs once, when it has been laid over the first state.
 * `onUnsaved` is told when the device can't take what is to be saved. Actions are never logged: some carry passwords.
 */
export function configureStore(onReady: () => void, onUnsaved?: () => void): AppStore {
  const store = createStore(rootReducer as never, applyMiddleware(operationsAndLists)) as unknown as AppStore;
  void keepSaved(store, (data) => store.dispatch({ type: RESTORED, data }), onUnsaved).then(onReady);
  return store;
}
