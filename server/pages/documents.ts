/*
 * Makes small demo files in memory from nothing but a file name and a size. The extension selects
 * an entry in `kinds`, which holds the type labels and the function that builds the content.
 * `contentOf` runs that function, while `sizeOf` runs it only if no size is given.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { tune } from '../kit/media';
import { drawPicture } from './pictures';

/** A PDF with one page that shows its name, filled up to `size` bytes with spaces, which PDF viewers ignore. */
function pdf(name: string, size: number) {
  // The encoding UniGB-UCS2-H reads big-endian pairs of bytes, hence the swap: "A" becomes 0041.
  const words = `BT /F 20 Tf 72 760 Td <${Buffer.from(name, 'utf16le').swap16().toString('hex')}> Tj ET`;
  const font = '/BaseFont/STSong-Light';
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>',
    `<</Length ${words.length}>>stream\n${words}\nendstream`,
    `<</Type/Font/Subtype/Type0${font}/Encoding/UniGB-UCS2-H/DescendantFonts[<</Type/Font/Subtype/CIDFontType0${font}/CIDSystemInfo<</Registry(Adobe)/Ordering(GB1)/Supplement 2>>>>]>>`,
  ];
  let head = '%PDF-1.4\n';
  let places = '0000000000 65535 f \n';
  objects.forEach((object, index) => {
    // The table needs each object's byte offset, so this must run before the object is appended.
    // The text is pure ASCII, so `length` counts bytes; the first object starts at 9.
    places += `${String(head.length).padStart(10, '0')} 00000 n \n`;
    head += `${index + 1} 0 obj\n${object}\nendobj\n`;
  });
  const tail = `xref\n0 6\n${places}trailer<</Size 6/Root 1 0 R>>\nstartxref\n`;
  // The 16 are what follows `tail`: ten digits, a line break and "%%EOF".
  const blanks = Math.max(0, size - head.length - tail.length - 16);
  return `${head}${' '.repeat(blanks)}${tail}${String(head.length + blanks).padStart(10, '0')}\n%%EOF`;
}

/**
 * RTF expects signed 16-bit numbers, so 35821 is written as -29715.
 */
const richText = (name: string) =>
  `{\\rtf1 ${[...name].map((letter) => `\\u${(letter.charCodeAt(0) << 16) >> 16}?`).join('')}}`;

type Make = (name: string, size: number) => string | Uint8Array | undefined;

const kinds: Record<string, [meta_type: string, type: string, make: Make]> = {
  pdf: ['pdf', 'application/pdf', pdf],
  doc: ['word', 'application/msword', richText],
  csv: ['excel', 'text/csv; charset=utf-8', () => '\ufeff周次,内容,负责人\n1,认识算盘,陈思涵\n2,直加直减,陈思涵\n'],
  txt: ['document', 'text/plain; charset=utf-8', () => '点按文件可以预览，点按右侧的圆圈可以多选。\n'],
  zip: ['zip', 'application/zip', () => 'PK\x05\x06'.padEnd(22, '\0')],
  png: ['picture', 'image/png', (name) => drawPicture('palette', name)],
  mp4: ['video', 'video/mp4', () => readFileSync(join(__dirname, '../media/demo.mp4'))],
  wav: ['audio', 'audio/wav', tune],
};

/**
 * The extension must be a key of `kinds` in lower case; otherwise the destructuring throws.
 */
export function kindOf(name: string) {
  const [meta_type, type, make] = kinds[name.slice(name.lastIndexOf('.') + 1)];
  return { meta_type, type, make };
}

/** A valid file of the type given by the name's extension. Only PDF files can be made large. */
export const contentOf = (name: string, megabytes: number) =>
  new Uint8Array(Buffer.from(kindOf(name).make(name, megabytes * 2 ** 20) ?? ''));

export const sizeOf = (name: string, megabytes: number) => megabytes * 2 ** 20 || contentOf(name, 0).length;
