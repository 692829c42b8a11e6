import type { Middleware } from 'redux';
import type { Wire } from '../types';

/** A plain action: a type and a payload, under `data` as a rule. */
export interface Action {
  type: string;
  data?: Wire;
  [payload: string]: Wire;
}

export interface Dispatch {
  <Result>(deferred: Deferred<Result>): Result;
  (actions: Action[]): Action[];
  (action: Action): Action;
  (either: Action | Action[]): Action | Action[];
}

/** A thunk: `dispatch` calls it and returns its result. */
export type Deferred<Result> = (dispatch: Dispatch) => Result;

/** Lets `dispatch` take thunks and arrays of actions. */
export const operationsAndLists: Middleware = (store) => (next) => (what) => {
  if (typeof what === 'function') return what(store.dispatch);
  return Array.isArray(what) ? what.map((action) => next(action)) : next(what);
};
