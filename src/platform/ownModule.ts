import { DeviceEventEmitter, NativeEventEmitter, type NativeModule, NativeModules } from 'react-native';

/**
 * A native module that is built into the application itself or comes with a vendor's kit.
 * null where this build has none, as in every browser.
 */
export const ownModule = <T>(name: string): T | null => (NativeModules[name] as T | undefined) ?? null;

/** Listens to an event of such a module or, without it, of what stands in for it. Gives the function that ends it. */
export function onModuleEvent<Event>(module: object | null, name: string, listener: (event: Event) => void) {
  const events = module ? new NativeEventEmitter(module as NativeModule) : DeviceEventEmitter;
  const subscription = events.addListener(name, (event) => listener(event as Event));
  return () => subscription.remove();
}
