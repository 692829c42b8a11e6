import { later } from '../later';

export { HtmlDocument } from './HtmlDocument';
export { MicroAppView } from './MicroAppView';
export { microAppLogin, microAppPage, type NewsForm, newsFormPage, type PageMessage } from './microApp';
export { openLink } from './openLink';
export type { WebPageHandle, WebPageProps } from './page';
export { WIDE_PICTURES } from './sealedDocument';
// One component behind the names under which screens ask for a web view.
export { WebPage, WebPage as CustomWebView, WebPage as DefaultWebView, WebPage as PlatformWebView } from './WebPage';

/** Its parser comes with the first article. */
export const RichContentView = later(() => import('./RichContentView').then((m) => m.RichContentView));
