/*
 * Runs the script of the generated page in Node, with a minimal fake of the DOM, to check decoding
 * and CSV parsing without a web view.
 */
import { TextDecoder } from 'node:util';
import { runInNewContext } from 'node:vm';
import { textPage } from './textPage';

/** Runs the page's script, and returns the text or table that it shows. */
function shown(file: number[], isTable: boolean) {
  // Takes the code between the script tags. The `s` flag lets the dot match its line breaks.
  const [, script] = textPage(Buffer.from(file).toString('base64'), isTable).match(/<script.*?>(.*)<\/script>/s)!;
  const rows: string[][] = [];
  const insertRow = () => {
    const cells: string[] = [];
    rows.push(cells);
    // Has only a setter, which records each cell's text in the order of insertion.
    return { insertCell: () => Object.defineProperty({}, 'textContent', { set: (text) => cells.push(text) }) };
  };
  const page = { textContent: '', insertRow };
  const document = { body: { appendChild: () => page }, createElement: () => page };
  runInNewContext(script!, { document, TextDecoder, atob, Uint8Array });
  return isTable ? rows : page.textContent;
}

const utf8 = (text: string) => [...Buffer.from(text)];

test('a text is read as UTF-8, or else as Windows saves Chinese', () => {
  expect(shown(utf8('通知：<b>明天'), false)).toBe('通知：<b>明天');
  // These bytes aren't valid UTF-8, as 0xf7 can't follow 0xc3, so the strict decoder throws and GB
  // 18030 is used.
  expect(shown([0xc3, 0xf7, 0xcc, 0xec], false)).toBe('明天');
});

test('a CSV file becomes a table, with commas and quotes inside of its cells', () => {
  // The final line break adds no row, but the lone comma before it makes two empty cells.
  expect(shown(utf8('姓名,分数\r\n"张, ""三""",95\r\n,\r\n'), true)).toEqual([
    ['姓名', '分数'],
    ['张, "三"', '95'],
    ['', ''],
  ]);
});
