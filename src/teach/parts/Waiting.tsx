import { NotLoaded } from '@/common/list';

/** Stands in for a lesson that isn't in the store yet. A request that has ended without bringing it has failed. */
export const Waiting = ({ request }: { request?: { loading: boolean; reload: () => void } }) => (
  <NotLoaded failed={request?.loading === false} onRetry={() => request?.reload()} />
);
