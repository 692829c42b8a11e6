import { Platform } from 'react-native';
import type { WebViewProps } from 'react-native-webview';
import { refusesHttp, webAddress } from '@/platform/links';
import { openLink } from './openLink';

/**
 * Needed by every web view on phones. With a narrower whitelist, it would pass all other URLs to the system without
 * asking us, which may start any app, and would log them. Android does the same with links that open a new window.
 */
const EVERYTHING = ['*'];
const inNewWindow: WebViewProps['onOpenWindow'] = ({ nativeEvent }) => openLink(nativeEvent.targetUrl);

/** For pages that the app has created: links open outside of the app. */
export const ownPageLinks = {
  originWhitelist: EVERYTHING,
  onOpenWindow: inNewWindow,
  onShouldStartLoadWithRequest: ({ url }) => {
    if (url === 'about:blank') return true;
    openLink(url);
    return false;
  },
} satisfies WebViewProps;

/**
 * For web pages: links can lead to other web pages, to the dialler and to mail. Those that this build refuses open in the
 * system's browser.
 */
export const webPageLinks = {
  originWhitelist: EVERYTHING,
  // On iPhones, a new window replaces the page, and is checked below.
  onOpenWindow: Platform.OS === 'android' ? inNewWindow : undefined,
  onShouldStartLoadWithRequest: ({ url, isTopFrame }) => {
    const refused = refusesHttp() && /^http:/i.test(url);
    if ((webAddress(url) && !refused) || url.startsWith('about:')) return true;
    if (isTopFrame !== false) openLink(url);
    return false;
  },
} satisfies WebViewProps;

/** For a document on an iPhone, which the web view splits into `x-apple-ql` pages: links open outside of the app. */
export const documentLinks = {
  originWhitelist: EVERYTHING,
  onShouldStartLoadWithRequest: ({ url, navigationType }) => {
    if (/^(file|about|x-apple-ql[\w-]*):/i.test(url)) return true;
    if (navigationType === 'click') openLink(url);
    return false;
  },
} satisfies WebViewProps;
