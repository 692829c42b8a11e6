import type { NavigationState } from '@react-navigation/native';
import type { Wire } from '@/core/types';

/** The navigation state for the screen tracking. The route of a nested navigator has `routes` of its own. */
export interface StackState {
  index: number;
  routes: { key: string; routeName: string; params?: Wire; index?: number; routes?: StackState['routes'] }[];
}

/** Called after every change, with the state before and after it. */
export type StateListener = (previous: StackState | undefined, next: StackState) => void;

export const stackState = (state: NavigationState): StackState => ({
  index: state.index,
  routes: state.routes.map(({ key, name, params, state: inner }) => ({
    key,
    routeName: name,
    params,
    ...(inner?.index !== undefined && stackState(inner as NavigationState)),
  })),
});
