import { later } from '../later';

export { HtmlDocument } from './HtmlDocument';
export { MicroAppView } from './MicroAppView';
export { microAppLogin, microAppPage, type NewsForm, newsFormPage, type PageMessage } from './microApp';
export { openLink } from './openLink';
export type { WebPageHandle, WebPageProps } from './page';
export { WIDE_PICTURES } from './sealedDocument';
// The same component under the two names that screens use.
export { WebPage, WebPage as CustomWebView, WebPage as DefaultWebView, WebPage as PlatformWebView } from './WebPage';

/** Loaded with the first article, together with the HTML parser. */
export const RichContentView = later(() => import('./RichContentView').then((m) => m.RichContentView));
