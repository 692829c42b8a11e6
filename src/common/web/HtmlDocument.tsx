import { useState } from 'react';
import { WebView } from 'react-native-webview';
import { ownPageLinks } from './linkRules';
import { type HtmlDocumentProps, sealedDocument, watchHeight } from './sealedDocument';

// Injected scripts run in spite of the page's content security policy.
const tellHeight = `${watchHeight} watchHeight((height) => ReactNativeWebView.postMessage(String(height))); true;`;

/** The HTML of a notice, mail or form, as high as its content. Its links open outside of the app. */
export function HtmlDocument({ html, css, onHeight }: HtmlDocumentProps) {
  const [height, setHeight] = useState(100);
  return (
    <WebView
      source={{ html: sealedDocument(html, css) }}
      containerStyle={{ height, flex: 0 }}
      style={{ backgroundColor: 'transparent' }}
      scrollEnabled={false}
      textZoom={100}
      injectedJavaScript={tellHeight}
      onMessage={({ nativeEvent }) => {
        const told = Number(nativeEvent.data);
        if (!(told > 0)) return;
        setHeight(told);
        onHeight?.(told);
      }}
      {...ownPageLinks}
    />
  );
}
