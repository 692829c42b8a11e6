import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { ChartFrameProps } from './frame';

/** The iframe has an origin of its own, so that text from the server can't reach the login in the app's storage. */
export function ChartFrame({ html, option, label, onMessage }: ChartFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const hear = useEffectEvent((event: MessageEvent) => {
    if (event.source === frame.current?.contentWindow) onMessage(event.data);
  });
  useLayoutEffect(() => {
    const listen = (event: MessageEvent) => hear(event);
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, []);
  useEffect(() => {
    if (option) frame.current?.contentWindow?.postMessage(option, '*');
  }, [option]);
  return (
    <iframe
      ref={frame}
      title={label}
      sandbox="allow-scripts"
      srcDoc={html}
      style={{ border: 0, width: '100%', height: '100%' }}
    />
  );
}
