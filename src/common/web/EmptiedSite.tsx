import { type ReactNode, useReducer } from 'react';
import { Platform } from 'react-native';
import { WebView } from 'react-native-webview';
import { getOrgId, getUserId } from '@/core/config';
import { randomUUID } from '@/platform/uuid';

/** Which sites were emptied for the login that is on; `mark` stands for it in their own storage. */
const emptied = { login: '', mark: '', sites: new Set<string>() };

function isEmptied(site: string) {
  const login = `${getUserId()} ${getOrgId()}`;
  if (login !== emptied.login) Object.assign(emptied, { login, mark: randomUUID(), sites: new Set() });
  return emptied.sites.has(site);
}

/**
 * A page of the site's own origin, so it reaches what the site stored. Two of them may run at once, the second beside
 * the site's real page: the mark, set in the same step, keeps it from emptying what that one has stored by then.
 */
const emptyingPage = (mark: string) => `<!doctype html><script>
const done = () => ReactNativeWebView.postMessage('');
const drop = ({ name }) => new Promise((resolve) => {
  const request = indexedDB.deleteDatabase(name);
  request.onsuccess = request.onerror = request.onblocked = resolve;
});
try {
  if (localStorage.getItem('app.login') === '${mark}') done();
  else {
    localStorage.clear();
    localStorage.setItem('app.login', '${mark}');
    indexedDB.databases().then((all) => Promise.all(all.map(drop))).then(done, done);
  }
} catch (error) {
  done();
}
</script>`;

interface Props {
  /** The origin of the page. */
  site: string;
  /** The page has a store of its own on iPhones. Android's private mode keeps what scripts store. */
  incognito?: boolean;
  children: ReactNode;
}

/** Draws a web page once nothing is left of what its site stored under another login. */
export function EmptiedSite({ site, incognito, children }: Props) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const isOwnStore = incognito && Platform.OS === 'ios';
  if (!getUserId() || isOwnStore || isEmptied(site)) return children;
  return (
    <WebView
      source={{ html: emptyingPage(emptied.mark), baseUrl: site }}
      originWhitelist={['*']}
      // There it takes the cookies too.
      incognito={Platform.OS === 'android'}
      onMessage={() => {
        emptied.sites.add(site);
        redraw();
      }}
    />
  );
}
