export { useLatest } from './useLatest';
export { useLatestSearch } from './useLatestSearch';
export { useSingleFlight } from './useSingleFlight';
export { mayDiscard, useUnsaved } from './useUnsaved';
