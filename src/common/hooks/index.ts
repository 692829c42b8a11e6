export { useBackKey } from './useBackKey';
export { type Hold, useHeldWork } from './useHeldWork';
export { useLatest } from './useLatest';
export { useLatestSearch } from './useLatestSearch';
export { useLoaded } from './useLoaded';
export { useOnOpen } from './useOnOpen';
export { type Saving, useSave } from './useSave';
export { FINISHED, useSingleFlight } from './useSingleFlight';
export { mayDiscard, useUnsaved } from './useUnsaved';
