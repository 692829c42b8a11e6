/** @jest-environment jsdom */
import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { HtmlDocument } from './HtmlDocument.web';
import { readPageMessage } from './microApp';
import { sealedDocument } from './sealedDocument';
import { WebPage } from './WebPage.web';

jest.mock('react-native', () => require('react-native-web'));
jest.mock('./PageState', () => ({
  PageState: ({ state, onRetry }: { state: string; onRetry?: () => void }) => (
    <button type="button" onClick={onRetry}>
      {state}
    </button>
  ),
}));
jest.mock('@/core/config', () => ({}));
// The test preset replaces `URL` by React Native's, which needs native code.
Object.defineProperty(globalThis, 'URL', { value: require('node:url').URL });
Object.defineProperty(globalThis, 'ResizeObserver', {
  value: jest.fn(() => ({ observe() {}, unobserve() {}, disconnect() {} })),
});

async function draw(element: ReactNode) {
  const box = document.body.appendChild(document.createElement('div'));
  await act(async () => createRoot(box).render(element));
  return { box, frame: box.querySelector('iframe') };
}

test.each([
  'javascript:alert(1)',
  ' JavaScript:alert(1)',
  'java\nscript:alert(1)',
  'data:text/html,<script>alert(1)</script>',
  'file:///etc/passwd',
  'blob:http://localhost/1',
  '/page',
  '',
])('%j is no page to show', async (url) => {
  const { box, frame } = await draw(<WebPage url={url} />);
  expect(frame).toBeNull();
  expect(box.textContent).toBe('refused');
});

test('only messages from the opened site are received, and only from its own frame', async () => {
  const heard = jest.fn();
  const { frame } = await draw(<WebPage url="https://pages.example/a" onMessage={heard} />);
  const say = (data: unknown, origin: string, source: unknown) =>
    act(() => {
      window.dispatchEvent(new MessageEvent('message', { data, origin, source: source as Window }));
    });
  await say('from another site in the frame', 'https://other.example', frame?.contentWindow);
  await say('from another window', 'https://pages.example', window);
  await say({ not: 'a text' }, 'https://pages.example', frame?.contentWindow);
  expect(heard).not.toHaveBeenCalled();
  await say('hello', 'https://pages.example', frame?.contentWindow);
  expect(heard.mock.calls).toEqual([['hello']]);
});

test('a page that is tried again tells that it starts to load, as it did the first time', async () => {
  const onLoadStart = jest.fn();
  const { box, frame } = await draw(<WebPage url="https://pages.example/a" onLoadStart={onLoadStart} />);
  jest.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  await act(async () => void frame?.dispatchEvent(new Event('load')));
  expect(onLoadStart).toHaveBeenCalledTimes(1);
  await act(async () => box.querySelector('button')?.click());
  expect(onLoadStart).toHaveBeenCalledTimes(2);
});

test("a page of this app's own address that is told secrets can lead to no other site", async () => {
  const { frame } = await draw(<WebPage url={`${window.location.origin}/player.html`} confidential />);
  expect(frame?.getAttribute('src')).toBeNull();
  expect(frame?.getAttribute('srcdoc')).toContain(`"frame-src ${window.location.origin}"`);
});

test('no page runs scripts as a part of this app', async () => {
  const rights = async (element: ReactNode) => (await draw(element)).frame?.getAttribute('sandbox')?.split(' ');
  expect(await rights(<WebPage url="https://pages.example/" />)).toEqual(
    expect.arrayContaining(['allow-scripts', 'allow-same-origin']),
  );
  expect(await rights(<WebPage url={`${window.location.origin}/uploads/a.html`} />)).not.toContain('allow-same-origin');
  expect(await rights(<HtmlDocument html="<script>alert(1)</script>" />)).not.toContain('allow-scripts');
});

test.each([
  '<meta http-equiv="refresh" content="0;url=https://other.example">',
  '<meta title=">" HTTP-EQUIV=refresh content="0;url=https://other.example">',
  '<me<meta http-equiv>ta http-equiv=refresh content=0>',
])('%s leads nowhere', (html) => {
  const page = new DOMParser().parseFromString(sealedDocument(`<p>http-equiv</p>${html}`), 'text/html');
  expect(page.body.querySelector('[http-equiv]')).toBeNull();
  expect(page.querySelector('p')?.textContent).toBe('http-equiv');
});

test.each([
  ['<div title=">" style="min-height:100vh">', '<div title=">" style="min-height:100vw">'],
  ['<style>p{height:calc(9px + 50.5DVH)}</style>', '<style>p{height:calc(9px + 50.5vw)}</style>'],
  ['<a href="/?a=5vh">height: 5vh</a>', '<a href="/?a=5vh">height: 5vh</a>'],
])('no length of %s grows with the frame', (html, settled) => {
  expect(sealedDocument(html)).toContain(`<body>${settled}</body>`);
});

test('the links of a mail open in a tab of their own, and start no other app', async () => {
  const html = '<a href="https://other.example/" target="_self" rel="opener">web</a><a href="bank://pay">app</a>';
  const { frame } = await draw(<HtmlDocument html={html} />);
  const [web, app] = new DOMParser().parseFromString(frame!.srcdoc, 'text/html').querySelectorAll('a');
  expect(web).toMatchObject({ href: 'https://other.example/', target: '_blank', rel: 'noopener noreferrer' });
  expect(app.hasAttribute('href')).toBe(false);
});

test('messages are JSON objects with a type', () => {
  expect(readPageMessage('{"type":"nav-to","path":"/a"}')).toEqual({ type: 'nav-to', path: '/a' });
  for (const noise of ['', 'hello', '[]', 'null', '{}', '{"type":""}', '7'])
    expect(readPageMessage(noise)).toBeUndefined();
});
