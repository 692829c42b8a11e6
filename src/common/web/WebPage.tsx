import { useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import { useIsSeen } from '@/common/navigation';
import { onBackKey } from '@/platform/backKey';
import { openWebPage, webAddress } from '@/platform/links';
import { orientation } from '@/platform/orientation';
import { EmptiedSite } from './EmptiedSite';
import { webPageLinks } from './linkRules';
import { PageState } from './PageState';
import { originOf, type WebPageProps } from './page';

/** Starts the messages that tell when a video of the page fills the screen, which happens on Android only. */
const FULL_SCREEN = 'full-screen ';
const tellFullScreen = `document.addEventListener('fullscreenchange', () =>
  ReactNativeWebView.postMessage('${FULL_SCREEN}' + !!document.fullscreenElement)); true;`;

const PAUSE = `document.querySelectorAll('video, audio').forEach((medium) => medium.pause()); true;`;

/** A web page (http or https only) that can exchange messages with the app. */
export function WebPage({
  url,
  ref,
  scripts = true,
  incognito,
  noCache,
  confidential,
  playsOn,
  onMessage,
  onLoadStart,
  onLoadEnd,
  style,
}: WebPageProps) {
  const address = webAddress(url);
  const view = useRef<WebView>(null);
  const canGoBack = useRef(false);
  const shown = useRef(address);
  // Set after the first load only: on Android, a page that changes its own URL causes a load start without an end.
  const [loaded, setLoaded] = useState<string>();
  /** A failure is reported just before the end of the load. */
  const failing = useRef(false);
  const reportFailure = () => {
    failing.current = true;
  };
  useImperativeHandle(ref, () => ({
    postMessage: (text) => {
      if (!confidential || originOf(shown.current ?? '') === originOf(address ?? '')) view.current?.postMessage(text);
    },
    runScript: (script) => view.current?.injectJavaScript(`${script}\ntrue;`),
    goBack: () => {
      if (canGoBack.current) view.current?.goBack();
      return canGoBack.current;
    },
  }));
  const isSeen = useIsSeen();
  const isQuiet = !isSeen && !playsOn;
  useEffect(() => {
    if (isQuiet) view.current?.injectJavaScript(PAUSE);
  }, [isQuiet]);
  const retry = () => {
    setLoaded(undefined);
    view.current?.reload();
  };

  const [isFullScreen, setFullScreen] = useState(false);
  useEffect(() => {
    if (!isFullScreen) return;
    const stop = onBackKey(() => {
      view.current?.injectJavaScript('document.exitFullscreen(); true;');
      setFullScreen(false);
      return true;
    });
    return () => {
      stop();
      // The web view lets a video turn the screen, and then restores what was allowed when the view was made.
      orientation.lockPortrait();
    };
  }, [isFullScreen]);

  return (
    <View style={[styles.page, style]}>
      {address ? (
        <EmptiedSite site={originOf(address) ?? ''} incognito={incognito}>
          <WebView
            ref={view}
            source={{ uri: address, method: 'GET', headers: noCache ? { 'Cache-Control': 'no-cache' } : undefined }}
            {...webPageLinks}
            javaScriptEnabled={scripts}
            domStorageEnabled
            incognito={incognito}
            scalesPageToFit
            automaticallyAdjustContentInsets={false}
            allowsInlineMediaPlayback
            mediaPlaybackRequiresUserAction={false}
            allowsFullscreenVideo
            injectedJavaScript={tellFullScreen}
            onLoadStart={onLoadStart}
            onLoadEnd={() => {
              setLoaded(address);
              onLoadEnd?.(!failing.current);
              failing.current = false;
            }}
            // Without a listener, the web view would log the URL, which may contain the token.
            onError={reportFailure}
            onHttpError={reportFailure}
            onNavigationStateChange={(state) => {
              canGoBack.current = state.canGoBack;
              shown.current = state.url;
            }}
            onMessage={({ nativeEvent }) => {
              const { data, url: sender } = nativeEvent;
              if (data.startsWith(FULL_SCREEN)) setFullScreen(data === `${FULL_SCREEN}true`);
              else if (originOf(sender) === originOf(address)) onMessage?.(data);
            }}
            renderError={() => (
              // A page of http is asked for over https, which its server may not know.
              <PageState state="failed" onRetry={retry} onOpen={/^\s*http:/i.test(url) && (() => openWebPage(url))} />
            )}
          />
        </EmptiedSite>
      ) : (
        <PageState state="refused" />
      )}
      {address && loaded !== address && <PageState state="loading" />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
