import { fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { HtmlRenderer } from './HtmlRenderer';
import { fileLink, inlineStyle } from './htmlStyles';
import { paragraphs, parseHtml } from './htmlTree';

const mockOpen = jest.fn();
jest.mock('@/common/navigation', () => ({ useNavigation: () => ({ open: mockOpen }) }));
jest.mock('@/common/media', () => ({ MediaPlayer: () => null }));

const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
beforeEach(() => jest.clearAllMocks());

test.each([
  ['<script>steal()</script>', 'steal'],
  ['<style>body{display:none}</style>', 'display'],
  ['<!-- hidden -->', 'hidden'],
  ['<p>a</p><script>steal()', 'steal'],
  ['<svg><script>steal()</script></svg>', 'steal'],
])('%s is not drawn', async (html, part) => {
  await render(<HtmlRenderer rawHtml={html} />);
  expect(JSON.stringify(screen.toJSON())).not.toContain(part);
});

test.each([
  'javascript:alert(1)',
  'JAVASCRIPT:alert(1)',
  'java&#115;cript:alert(1)',
  'data:text/html,x',
  'file:///x',
  'intent://x#Intent;end',
])('a link to %s leads nowhere', async (href) => {
  await render(<HtmlRenderer rawHtml={`<p><a href="${href}">more</a></p>`} />);
  await fireEvent.press(screen.getByText('more'));
  expect(open).not.toHaveBeenCalled();
  expect(mockOpen).not.toHaveBeenCalled();
});

test('links lead to the web, the dialler and the file library', async () => {
  const links = ['https://school.example/a', 'tel:02155512345', 'https://school.example/?file=a1|b2|3'];
  await render(<HtmlRenderer rawHtml={links.map((href, n) => `<a href="${href}">link ${n}</a>`).join('')} />);
  for (const n of links.keys()) await fireEvent.press(screen.getByText(`link ${n}`));
  expect(open.mock.calls.flat()).toEqual(links.slice(0, 2));
  expect(mockOpen).toHaveBeenCalledWith('file_index_new', { id: 'a1', parent_id: 'b2', type: '3' });
  expect(fileLink('https://school.example/?file=a1|b2')).toBeUndefined();
});

test('a link around paragraphs and lists opens from all their texts, except from a link within', async () => {
  const inner = '<p>before <a href="https://school.example/b">inner</a></p>';
  await render(<HtmlRenderer rawHtml={`<a href="https://school.example/a">${inner}<ul><li>item</li></ul></a>`} />);
  for (const text of [/before/, 'inner', 'item']) await fireEvent.press(screen.getByText(text));
  expect(open.mock.calls.flat()).toEqual(['a', 'b', 'a'].map((page) => `https://school.example/${page}`));
});

test.each([
  ['&amp;lt;b&gt;', '&lt;b>'],
  ['&amp;nbsp;', '&nbsp;'],
  ['a&nbsp;b &copy; &ldquo;c&rdquo;', 'a b © “c”'],
  ['\n  one\n  line\n', 'one line'],
])('%j reads %j', async (html, text) => {
  await render(<HtmlRenderer rawHtml={html} />);
  expect(screen.getByText(text)).toBeTruthy();
});

test('adjacent texts are one paragraph; a picture separates paragraphs', () => {
  const shape = (html: string) =>
    paragraphs(parseHtml(html)).map((part) => (Array.isArray(part) ? part.length : part.name));
  expect(shape('a <b>b</b><span>c</span><p>d</p>e<br>')).toEqual([3, 'p', 2]);
  expect(shape('<span>a</span><span><img src="x"></span>')).toEqual([1, 'span']);
});

test.each([
  [{}, {}],
  [{ class: 'x' }, { fontSize: 17, color: '#555' }],
  [{ style: 'font-size:14px' }, { fontSize: 15, lineHeight: 25.2, color: '#555' }],
  [{ style: 'font-size:14px; color:#333' }, { fontSize: 15, lineHeight: 25.2, color: '#555' }],
  [{ style: 'font-size:14px !important' }, { fontSize: 15, lineHeight: 25.2, color: '#555' }],
  [{ style: 'color: red;font-size:1.2em' }, { fontSize: 17, color: 'red' }],
  [{ style: 'text-align:start' }, { fontSize: 17, color: '#555', textAlign: 'left', alignSelf: 'flex-start' }],
])('%j means %j', (attributes, style) => {
  expect(inlineStyle(attributes as Record<string, string>)).toEqual(style);
});
