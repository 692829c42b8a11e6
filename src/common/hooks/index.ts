export { useLatest } from './useLatest';
export { useSingleFlight } from './useSingleFlight';
