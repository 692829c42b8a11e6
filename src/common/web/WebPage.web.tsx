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

/** The permissions of the page. It can never navigate the tab of this app. */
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
  style,
}: WebPageProps) {
  const address = webAddress(url);
  const frame = useRef<HTMLIFrameElement>(null);
  const [loaded, setLoaded] = useState<string>();
  // An iframe doesn't report failures, but the browser knows when it is offline.
  const [failed, setFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);

  // A page with the origin of this app could read the login: it is sandboxed, which gives it an opaque origin.
  const foreign = address !== null && originOf(address) !== window.location.origin;
  const origin = foreign ? originOf(address) : 'null';
  const sandbox = [rights, scripts && 'allow-scripts', foreign && 'allow-same-origin'].filter(Boolean).join(' ');
  // Messages can't be addressed to an opaque origin: any page in the frame gets them, so it must not leave this one.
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
    onLoadStart?.();
  };

  const start = useEffectEvent(() => onLoadStart?.());
  useEffect(() => {
    if (address) start();
  }, [address]);

  // Not yet in the types: gives the frame a temporary storage.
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
              onLoadEnd?.(navigator.onLine);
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
