import type { Action } from './dispatch';

type Reducer<State> = (state: State | undefined, action: Action) => State;
type Handlers<State> = Record<string, (state: State, action: Action) => State>;

/**
 * A slice of the store: its first state, how it answers each action, and what a logout leaves of it: 'reset' starts
 * afresh, 'keep' changes nothing, a function picks what stays.
 */
export function slice<State extends object>(
  initial: State,
  handlers: Handlers<State>,
  onLogout: 'reset' | 'keep' | ((state: State) => State) = 'reset',
): Reducer<State> {
  return (state = initial, action) => {
    if (action.type === 'LOGGED_OUT') {
      if (onLogout === 'keep') return state;
      return onLogout === 'reset' ? initial : onLogout(state);
    }
    return Object.hasOwn(handlers, action.type) ? handlers[action.type](state, action) : state;
  };
}
