import { useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { ownPageLinks } from '../linkRules';
import type { EditorFrameProps } from './editorPage';

export function EditorFrame({ page, name, height, onMessage, ref }: EditorFrameProps) {
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({
    run(command) {
      view.current?.requestFocus();
      view.current?.injectJavaScript(`run(${JSON.stringify(command)}); true;`);
    },
  }));
  return (
    <WebView
      ref={view}
      aria-label={name}
      source={{ html: page }}
      containerStyle={{ height, flex: 0 }}
      style={{ backgroundColor: 'transparent' }}
      scrollEnabled={false}
      textZoom={100}
      hideKeyboardAccessoryView
      keyboardDisplayRequiresUserAction={false}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      {...ownPageLinks}
    />
  );
}
