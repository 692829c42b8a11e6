import { createHash } from 'node:crypto';
import { Resvg } from '@resvg/resvg-js';
import { HERE } from '../kit/here';
import { drawings } from './drawings';

export type PictureKind = keyof typeof drawings;

/** The URL of a generated picture. The same kind and key always give the same picture. */
export const picture = (kind: PictureKind, key: string) => `${HERE}/pictures/${kind}/${encodeURIComponent(key)}.png`;

/** A picture of a person's face; 1 is male, 2 female. Children look younger. */
export const portrait = (name: string, gender: number, child = false) =>
  picture(child ? (gender === 2 ? 'girl' : 'boy') : gender === 2 ? 'woman' : 'man', name);

const drawn = new Map<string, Uint8Array<ArrayBuffer>>();

/** A PNG, because image views on phones can't show SVG. */
export function drawPicture(kind: string, key: string) {
  const draw = drawings[kind as PictureKind];
  if (!draw) return undefined;
  const name = `${kind}/${key}`;
  let png = drawn.get(name);
  if (!png) {
    const dice = createHash('sha1').update(key).digest();
    // The drawings contain no text, and searching for fonts would block all other requests.
    const options = { font: { loadSystemFonts: false } };
    png = new Uint8Array(
      new Resvg(
        draw((index, count) => dice[index] % count),
        options,
      )
        .render()
        .asPng(),
    );
    drawn.set(name, png);
  }
  return png;
}
