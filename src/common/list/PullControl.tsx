import { RefreshControl } from 'react-native';
import { QKColors, tone } from '@/common/theme';

export interface PullControlProps {
  refreshing: boolean;
  onRefresh: () => void;
}

/** For `refreshControl` of any scrolling view: a pull at its top starts over. The list fills in the rest. */
export const PullControl = (props: PullControlProps) => (
  <RefreshControl
    colors={[tone.brand]}
    tintColor={tone.brand}
    progressBackgroundColor={QKColors.whiteBackground}
    {...props}
  />
);
