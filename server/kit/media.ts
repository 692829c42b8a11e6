import type { Context } from 'hono';

/** Sends a whole file, or the range that a player requests when the user seeks. */
export function sendFile(request: Context, content: Uint8Array<ArrayBuffer>, type: string) {
  const headers = { 'Content-Type': type, 'Accept-Ranges': 'bytes' };
  const range = /^bytes=(\d*)-(\d*)$/.exec(request.req.header('range') ?? '');
  if (!range) return new Response(content, { headers });
  const [, from, to] = range;
  const start = from ? Number(from) : content.length - Number(to);
  const end = from && to ? Math.min(Number(to), content.length - 1) : content.length - 1;
  return new Response(content.slice(start, end + 1), {
    status: 206,
    headers: { ...headers, 'Content-Range': `bytes ${start}-${end}/${content.length}` },
  });
}

const NOTES = [262, 294, 330, 392, 440, 392, 330, 294, 262, 330, 392, 523];
const RATE = 8000;

/** A short melody as a WAV file, for everything that plays audio. */
export function tune() {
  const samples = new Uint8Array(NOTES.length * RATE * 0.5).map((_, index) => {
    const inNote = (index % (RATE / 2)) / (RATE / 2);
    const note = NOTES[Math.floor(index / (RATE / 2))];
    return 128 + 60 * (1 - inNote) * Math.sin((2 * Math.PI * note * index) / RATE);
  });
  const head = Buffer.alloc(44);
  head.write('RIFF', 0);
  head.writeUInt32LE(36 + samples.length, 4);
  head.write('WAVEfmt ', 8);
  // The format chunk: 16 bytes, mono, uncompressed 8-bit samples.
  head.writeUInt32LE(16, 16);
  head.writeUInt16LE(1, 20);
  head.writeUInt16LE(1, 22);
  head.writeUInt32LE(RATE, 24);
  head.writeUInt32LE(RATE, 28);
  head.writeUInt16LE(1, 32);
  head.writeUInt16LE(8, 34);
  head.write('data', 36);
  head.writeUInt32LE(samples.length, 40);
  return new Uint8Array(Buffer.concat([head, samples]));
}
