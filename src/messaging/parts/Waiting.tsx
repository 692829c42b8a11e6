import { LoadFailure, LoadingFooter } from '@/common/list';

/** In place of what has not come yet, or could not be loaded. */
export const Waiting = ({ failed, reload }: { failed: boolean; reload: () => void }) =>
  failed ? <LoadFailure onRetry={reload} /> : <LoadingFooter />;
