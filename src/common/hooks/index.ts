export { useLatest } from './useLatest';
export { useSingleFlight } from './useSingleFlight';
export { useUnsaved } from './useUnsaved';
