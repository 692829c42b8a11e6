export { useLatest } from './useLatest';
export { useLatestSearch } from './useLatestSearch';
export { useSingleFlight } from './useSingleFlight';
