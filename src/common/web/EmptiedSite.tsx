import { type ReactNode, useReducer } from 'react';
import { Platform } from 'react-native';
import { WebView } from 'react-native-webview';
import { getOrgId, getUserId } from '@/core/config';
import { randomUUID } from '@/platform/uuid';

/** The sites whose storage was cleared for the present login. `mark` identifies this login in their storage. */
const emptied = { login: '', mark: '', sites: new Set<string>() };

function isEmptied(site: string) {
  const login = `${getUserId()} ${getOrgId()}`;
  if (login !== emptied.login) Object.assign(emptied, { login, mark: randomUUID(), sites: new Set() });
  return emptied.sites.has(site);
}

/**
 * This page has the site's origin, so it can clear its storage. Two of them may run at once, the second beside the real
 * page of the site: the mark, set in the same step, prevents it from deleting what that page has stored.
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
    // Safari 14 may not answer before the page is loaded a second time.
    setTimeout(done, 1000);
    indexedDB.databases().then((all) => Promise.all(all.map(drop))).then(done, done);
  }
} catch (error) {
  done();
}
</script>`;

interface Props {
  /** The origin of the page. */
  site: string;
  /** On iPhones, the page then has its own storage. On Android, the private mode keeps what scripts store. */
  incognito?: boolean;
  children: ReactNode;
}

/** Renders a web page only after clearing what its site has stored for a previous login. */
export function EmptiedSite({ site, incognito, children }: Props) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const isOwnStore = incognito && Platform.OS === 'ios';
  if (!getUserId() || isOwnStore || isEmptied(site)) return children;
  return (
    <WebView
      // Another key than the page's own view: that would otherwise take over this one, and go back to it.
      key="emptying"
      source={{ html: emptyingPage(emptied.mark), baseUrl: site }}
      originWhitelist={['*']}
      // On Android, this clears the cookies, too.
      incognito={Platform.OS === 'android'}
      onMessage={() => {
        emptied.sites.add(site);
        redraw();
      }}
    />
  );
}
