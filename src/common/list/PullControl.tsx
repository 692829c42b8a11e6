import { RefreshControl } from 'react-native';
import { QKColors, tone } from '@/common/theme';

export interface PullControlProps {
  refreshing: boolean;
  onRefresh: () => void;
  /** Under the spinner; only iOS has a place for it. */
  title?: string;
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
