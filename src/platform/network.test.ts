/*
 * Feeds reports straight to the listener that `network.onChange` registers, and collects what it
 * passes on.
 */
import { addNetworkStateListener } from 'expo-network';
import { network } from './network';

jest.mock('expo-network', () => ({
  getNetworkStateAsync: async () => ({ isConnected: true, type: 'WIFI' }),
  addNetworkStateListener: jest.fn(() => ({ remove: jest.fn() })),
}));

test('only changes of the connection are told, in their order', async () => {
  const told: string[] = [];
  const stop = network.onChange(({ type }) => told.push(type));
  const report = (type: string, isConnected = true) =>
    jest.mocked(addNetworkStateListener).mock.calls[0][0]({ type, isConnected } as never);
  for (const type of ['WIFI', 'WIFI', 'CELLULAR', 'CELLULAR', 'WIFI']) report(type);
  // Each report is compared with the one before it in a promise, so nothing is told until those
  // have run.
  await new Promise(setImmediate);
  // Reported before `stop`, but its comparison runs only afterwards and is dropped.
  report('NONE', false);
  stop();
  await new Promise(setImmediate);
  expect(told).toEqual(['cellular', 'wifi']);
});
