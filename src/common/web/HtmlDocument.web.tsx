import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { webAddress } from '@/platform/links';
import { isContactLink } from './openLink';
import { type HtmlDocumentProps, sealedDocument } from './sealedDocument';

/**
 * The frame has the origin of this app, so that its height can be read. That is only safe because no script runs in it:
 * never add "allow-scripts".
 */
const sandbox = 'allow-same-origin allow-popups allow-popups-to-escape-sandbox';

/**
 * Changes the links before the browser can follow them: each opens in a new tab, never as a page that seems to be the
 * app's, and none starts another app than the dialler or mail.
 */
function withSafeLinks(html: string) {
  const { body } = new DOMParser().parseFromString(`<!doctype html><body>${html}`, 'text/html');
  // These elements could add further links.
  for (const element of body.querySelectorAll('template,set,animate')) element.remove();
  for (const link of body.querySelectorAll('a,area')) {
    const href = link.getAttribute('href') ?? '';
    link.removeAttribute('xlink:href');
    if (!webAddress(href) && !isContactLink(href)) link.removeAttribute('href');
    link.setAttribute('target', '_blank');
    link.setAttribute('rel', 'noopener noreferrer');
  }
  return body.innerHTML;
}

export function HtmlDocument({ html, css, onHeight }: HtmlDocumentProps) {
  const [height, setHeight] = useState(100);
  const page = useMemo(() => sealedDocument(withSafeLinks(html), css), [html, css]);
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
      srcDoc={page}
      onLoad={watch}
      style={{ border: 0, width: '100%', height }}
    />
  );
}
