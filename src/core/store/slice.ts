import type { Action } from './dispatch';

type Reducer<State> = (state: State | undefined, action: Action) => State;
type Handlers<State> = Record<string, (state: State, action: Action) => State>;

/**
 * A slice of the store: its initial state, a handler per action type, and what happens at a logout: 'reset' goes back
 * to the initial state, 'keep' changes nothing, a function returns what remains. `ORGANISATION_SWITCHED` follows a switch of
 * organisation: its handler drops what belongs to the previous one.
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
