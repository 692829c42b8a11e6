import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type HtmlDocumentProps, sealedDocument } from './sealedDocument';

/**
 * The frame counts as this app's own, so that its height can be read; that is safe only because no script runs in it.
 * Never add "allow-scripts" here.
 */
const sandbox = 'allow-same-origin allow-popups allow-popups-to-escape-sandbox';

export function HtmlDocument({ html, css, onHeight }: HtmlDocumentProps) {
  const [height, setHeight] = useState(100);
  const frame = useRef<HTMLIFrameElement>(null);
  const observer = useRef<ResizeObserver>(undefined);
  const measure = useEffectEvent((body: HTMLElement) => {
    const measured = Math.ceil(body.getBoundingClientRect().height);
    if (measured === 0) return;
    setHeight(measured);
    onHeight?.(measured);
  });
  const watch = () => {
    const body = frame.current?.contentDocument?.body;
    observer.current?.disconnect();
    if (!body) return;
    observer.current = new ResizeObserver(() => measure(body));
    observer.current.observe(body);
  };
  useEffect(() => () => observer.current?.disconnect(), []);
  return (
    <iframe
      ref={frame}
      title="HTML"
      sandbox={sandbox}
      srcDoc={sealedDocument(html, css)}
      onLoad={watch}
      style={{ border: 0, width: '100%', height }}
    />
  );
}
