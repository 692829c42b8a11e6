import {
  Fragment,
  type IframeHTMLAttributes,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { webAddress } from '@/platform/links';
import { Fence, wholeFrame } from './Fence.web';
import { PageState } from './PageState';
import { originOf, type WebPageProps } from './page';

/** What a page may do. It never leads this app's own tab elsewhere. */
const rights = 'allow-forms allow-popups allow-popups-to-escape-sandbox allow-downloads allow-modals';

export function WebPage({
  url,
  ref,
  scripts = true,
  incognito,
  confidential,
  onMessage,
  onLoadStart,
  onLoadEnd,
  onFailure,
  style,
}: WebPageProps) {
  const address = webAddress(url);
  const frame = useRef<HTMLIFrameElement>(null);
  const [loaded, setLoaded] = useState<string>();
  // A frame tells nothing of a page that didn't come, but the browser knows that it is offline.
  const [failed, setFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);

  // A page from this app's own address would be a part of the app, with the login at hand: it gets an origin of its own.
  const foreign = address !== null && originOf(address) !== window.location.origin;
  const origin = foreign ? originOf(address) : 'null';
  const sandbox = [rights, scripts && 'allow-scripts', foreign && 'allow-same-origin'].filter(Boolean).join(' ');
  // That origin has no name to address a message to: whatever page is in the frame by then gets it.
  const Around = confidential && !foreign ? Fence : Fragment;

  useImperativeHandle(ref, () => ({
    postMessage: (text) => frame.current?.contentWindow?.postMessage(text, foreign ? origin! : '*'),
    runScript: () => {},
    goBack: () => false,
  }));

  const hear = useEffectEvent((event: MessageEvent) => {
    if (event.source === frame.current?.contentWindow && event.origin === origin && typeof event.data === 'string')
      onMessage?.(event.data);
  });
  useEffect(() => {
    const listen = (event: MessageEvent) => hear(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);

  const retry = () => {
    setFailed(false);
    setLoaded(undefined);
    setAttempt(attempt + 1);
  };

  const start = useEffectEvent(() => onLoadStart?.());
  useEffect(() => {
    if (address) start();
  }, [address]);

  // Not yet known to the types: the frame gets a store of its own, which goes with it.
  const storeless = { credentialless: incognito ? '' : undefined } as IframeHTMLAttributes<HTMLIFrameElement>;
  return (
    <View style={[styles.page, style]}>
      {address ? (
        <Around>
          <iframe
            {...storeless}
            key={`${attempt} ${address}`}
            ref={frame}
            src={address}
            title={originOf(address)}
            sandbox={sandbox}
            allow="fullscreen; autoplay; clipboard-write"
            style={wholeFrame}
            onLoad={() => {
              setLoaded(address);
              setFailed(!navigator.onLine);
              if (!navigator.onLine) onFailure?.();
              onLoadEnd?.();
            }}
          />
        </Around>
      ) : (
        <PageState state="refused" />
      )}
      {address && loaded !== address && <PageState state="loading" />}
      {address && failed && <PageState state="failed" onRetry={retry} />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
