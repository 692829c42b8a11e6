import type { NavigationState } from '@react-navigation/native';
import type { Wire } from '@/core/types';

/** The navigation state as the screen tracking reads it. A screen that is a navigator itself has routes of its own. */
export interface StackState {
  index: number;
  routes: { key: string; routeName: string; params?: Wire; index?: number; routes?: StackState['routes'] }[];
}

/** Told after every change, with the state before and after it. */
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
