import { NativeModules } from 'react-native';

/**
 * A native module that is built into the application itself or comes with a vendor's kit.
 * null where this build has none, as in every browser.
 */
export const ownModule = <T>(name: string): T | null => (NativeModules[name] as T | undefined) ?? null;
