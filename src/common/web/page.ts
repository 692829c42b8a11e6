import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** The ref of a `WebPage`. */
export interface WebPageHandle {
  postMessage(text: string): void;
  /** Runs a script in the page. Does nothing in browsers, which don't allow that for other sites. */
  runScript(script: string): void;
  /** Goes back to the previous page. Returns false if there is none; always in browsers, where that is unknown. */
  goBack(): boolean;
}

export interface WebPageProps {
  url: string;
  ref?: Ref<WebPageHandle>;
  /** Allows scripts; true by default. */
  scripts?: boolean;
  /** What the page stores is deleted when the view unmounts, or on Android after the login. */
  incognito?: boolean;
  /** Doesn't use a cached copy. */
  noCache?: boolean;
  /** The app sends secrets to the page: prevents other sites from getting them. Messages from the page are ignored. */
  confidential?: boolean;
  /** On phones, its sounds and videos go on when another screen covers it. */
  playsOn?: boolean;
  /** Called for messages from the page, only from the site that was opened. */
  onMessage?: (text: string) => void;
  onLoadStart?: () => void;
  /** `ok` is false if the page failed to load, as far as the platform reports that. */
  onLoadEnd?: (ok: boolean) => void;
  style?: StyleProp<ViewStyle>;
}

export const originOf = (address: string) => {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
};
