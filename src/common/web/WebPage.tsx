import { useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { WebView } from 'react-native-webview';
import { webAddress } from '@/platform/links';
import { EmptiedSite } from './EmptiedSite';
import { webPageLinks } from './linkRules';
import { PageState } from './PageState';
import { originOf, type WebPageProps } from './page';

/** A web page (http or https only) that can exchange messages with the app. */
export function WebPage({
  url,
  ref,
  scripts = true,
  incognito,
  noCache,
  confidential,
  onMessage,
  onLoadStart,
  onLoadEnd,
  onFailure,
  style,
}: WebPageProps) {
  const address = webAddress(url);
  const view = useRef<WebView>(null);
  const canGoBack = useRef(false);
  const shown = useRef(address);
  // Set after the first load only: on Android, a page that changes its own URL causes a load start without an end.
  const [loaded, setLoaded] = useState<string>();
  useImperativeHandle(ref, () => ({
    postMessage: (text) => {
      if (!confidential || originOf(shown.current ?? '') === originOf(url)) view.current?.postMessage(text);
    },
    runScript: (script) => view.current?.injectJavaScript(`${script}\ntrue;`),
    goBack: () => {
      if (canGoBack.current) view.current?.goBack();
      return canGoBack.current;
    },
  }));
  const retry = () => {
    setLoaded(undefined);
    view.current?.reload();
  };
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
            onLoadStart={onLoadStart}
            onLoadEnd={() => {
              setLoaded(address);
              onLoadEnd?.();
            }}
            // Without a listener, the web view would log the URL, which may contain the token.
            onError={() => onFailure?.()}
            onHttpError={onFailure}
            onNavigationStateChange={(state) => {
              canGoBack.current = state.canGoBack;
              shown.current = state.url;
            }}
            onMessage={({ nativeEvent }) => {
              if (originOf(nativeEvent.url) === originOf(address)) onMessage?.(nativeEvent.data);
            }}
            renderError={() => <PageState state="failed" onRetry={retry} />}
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
