import { NotLoaded } from '@/common/list';

/** Shown while a lesson isn't in the store. If the request has finished without adding it, a retry is offered. */
export const Waiting = ({ request }: { request?: { loading: boolean; reload: () => void } }) => (
  <NotLoaded failed={request?.loading === false} onRetry={() => request?.reload()} />
);
