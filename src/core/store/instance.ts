import type { AppStore } from './index';

/** The one store of the running app. The root component sets it once; everything else only reads it. */
export let STORE_INSTANCE: AppStore | undefined;

export function setStoreInstance(store: AppStore | undefined) {
  STORE_INSTANCE = store;
}
