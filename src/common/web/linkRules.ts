import { Platform } from 'react-native';
import type { WebViewProps } from 'react-native-webview';
import { webAddress } from '@/platform/links';
import { openLink } from './openLink';

/**
 * For every web view of a phone. Left alone it hands each address outside of its list to the system without asking
 * us, whatever app that starts, and writes it into the log; Android does the same with a link into a new window.
 */
const EVERYTHING = ['*'];
const inNewWindow: WebViewProps['onOpenWindow'] = ({ nativeEvent }) => openLink(nativeEvent.targetUrl);

/** A page that the app wrote itself stays; its links open outside of the app. */
export const ownPageLinks = {
  originWhitelist: EVERYTHING,
  onOpenWindow: inNewWindow,
  onShouldStartLoadWithRequest: ({ url }) => {
    if (url === 'about:blank') return true;
    openLink(url);
    return false;
  },
} satisfies WebViewProps;

/** A page from the web leads on to other such pages, to the dialler and to mail. */
export const webPageLinks = {
  originWhitelist: EVERYTHING,
  // An iPhone shows a new window in place of the old one, and asks below.
  onOpenWindow: Platform.OS === 'android' ? inNewWindow : undefined,
  onShouldStartLoadWithRequest: ({ url, isTopFrame }) => {
    if (webAddress(url) || url.startsWith('about:')) return true;
    if (isTopFrame !== false) openLink(url);
    return false;
  },
} satisfies WebViewProps;
