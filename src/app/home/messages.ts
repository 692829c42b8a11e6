import { type HomeSummary, setHomeMessage } from '@/core/actions/notice';
import { call, operation } from '@/core/operation';
import { STORE_INSTANCE } from '@/core/store/instance';

const summary = operation<[], HomeSummary>({ path: 'flow/MobileFirstDetail' });

/** The record that the message tab sums up; a failure leaves the last one. */
export async function loadHomeMessage() {
  const { ok, data } = await call(summary());
  if (ok && data) STORE_INSTANCE?.dispatch(setHomeMessage(data));
}
