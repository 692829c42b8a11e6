import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** What a screen can do with the page that it shows. */
export interface WebPageHandle {
  postMessage(text: string): void;
  /** Runs a script in the page. Browsers let nobody into another site's page: there it does nothing. */
  runScript(script: string): void;
  /** Back to the page that was shown before; false when there is none, as always in a browser, which doesn't tell. */
  goBack(): boolean;
}

export interface WebPageProps {
  url: string;
  ref?: Ref<WebPageHandle>;
  /** The page may run its scripts; true when absent. */
  scripts?: boolean;
  /** Nothing that the page stores outlives the view, or on Android the login. */
  incognito?: boolean;
  /** Asks the server for the page anew instead of taking a stored copy. */
  noCache?: boolean;
  /** The page is told secrets: no other site that it leads to gets them. It is not listened to. */
  confidential?: boolean;
  /** A text that the page posted. Only the site that was opened is heard. */
  onMessage?: (text: string) => void;
  onLoadStart?: () => void;
  onLoadEnd?: () => void;
  /** The page didn't come, as far as the platform tells. */
  onFailure?: () => void;
  style?: StyleProp<ViewStyle>;
}

export const originOf = (address: string) => {
  try {
    return new URL(address).origin;
  } catch {
    return undefined;
  }
};
