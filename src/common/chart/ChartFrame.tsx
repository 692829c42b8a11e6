/*
 * Shows the chart page in a native web view, hands it options as script calls and passes on its
 * messages and its load or process failures.
 */
import { useEffect, useMemo, useRef } from 'react';
import { WebView } from 'react-native-webview';
import type { ChartFrameProps } from './frame';

export function ChartFrame({ html, option, label, onMessage }: ChartFrameProps) {
  const view = useRef<WebView>(null);
  const source = useMemo(() => ({ html }), [html]);
  // `option` is JSON already; the second `stringify` turns it into a quoted script literal, which
  // `draw` parses back.
  useEffect(() => {
    if (option) view.current?.injectJavaScript(`draw(${JSON.stringify(option)});true;`);
  }, [option]);
  const fail = () => onMessage('failed');
  return (
    <WebView
      ref={view}
      aria-label={label}
      source={source}
      originWhitelist={['about:*']}
      scrollEnabled={false}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      onError={fail}
      onRenderProcessGone={fail}
      onContentProcessDidTerminate={fail}
    />
  );
}
