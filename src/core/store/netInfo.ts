import { slice } from './slice';

interface NetInfoState {
  isConnected: boolean;
  /** The connection type as the platform reported it last. */
  netType: string;
}

export const netInfo = slice<NetInfoState>(
  { isConnected: true, netType: '' },
  {
    NET_STATE_CHANGE: (state, { data }) => ({ ...state, isConnected: data }),
    NET_TYPE_CHANGE: (state, { data }) => ({ ...state, netType: data }),
  },
  'keep',
);
