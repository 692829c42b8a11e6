/*
 * Makes the library's stack navigator, typed to take any string as a route name.
 */
import { createStackNavigator } from '@react-navigation/stack';
import type { Wire } from '@/core/types';

export const Stack = createStackNavigator<Record<string, Wire>>();
