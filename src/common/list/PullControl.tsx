import { RefreshControl } from 'react-native';
import { QKColors, tone } from '@/common/theme';

export interface PullControlProps {
  refreshing: boolean;
  onRefresh: () => void;
  /** Shown under the spinner, on iOS only. */
  title?: string;
}

/** Pull to refresh, for the `refreshControl` of any scroll view. */
export const PullControl = (props: PullControlProps) => (
  <RefreshControl
    colors={[tone.brand]}
    tintColor={tone.brand}
    progressBackgroundColor={QKColors.whiteBackground}
    {...props}
  />
);
