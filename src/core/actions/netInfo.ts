/*
 * Wraps the connection state and the network type in actions for the store.
 */
import type { Action } from '../store/dispatch';

export const netStateChange = (isConnected: boolean): Action => ({ type: 'NET_STATE_CHANGE', data: isConnected });

export const netTypeChange = (type: string): Action => ({ type: 'NET_TYPE_CHANGE', data: type });
