import { DeviceEventEmitter, NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';

/**
 * A native module of the app itself or of a vendor's SDK.
 * null if this build doesn't contain it, as in every browser.
 */
export const ownModule = <T>(name: string): T | null => (NativeModules[name] as T | undefined) ?? null;

/** Listens to an event of such a module, or of its fallback if `module` is null. Returns the unsubscribe function. */
export function onModuleEvent<Event>(module: object | null, name: string, listener: (event: Event) => void) {
  const events = module ? new NativeEventEmitter(module as NativeModule) : DeviceEventEmitter;
  const subscription = events.addListener(name, (event) => listener(event as Event));
  return () => subscription.remove();
}
