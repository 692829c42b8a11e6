type Source = HTMLVideoElement | ImageBitmap;

interface Detector {
  detect(source: Source): Promise<{ rawValue: string }[]>;
}

type Browser = { BarcodeDetector?: new (options: { formats: string[] }) => Detector };

const BarcodeDetector = (globalThis as Browser).BarcodeDetector;
const detector = BarcodeDetector && new BarcodeDetector({ formats: ['qr_code'] });

/** A code needs no more pixels than this, and more would be slower. */
const LONGEST_SIDE = 800;

function pixelsOf(source: Source): ImageData | undefined {
  const [width, height] =
    'videoWidth' in source ? [source.videoWidth, source.videoHeight] : [source.width, source.height];
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(width * scale);
  canvas.height = Math.round(height * scale);
  const context = canvas.width > 0 ? canvas.getContext('2d', { willReadFrequently: true }) : null;
  context?.drawImage(source, 0, 0, canvas.width, canvas.height);
  return context?.getImageData(0, 0, canvas.width, canvas.height);
}

/** Reads the text of a QR code in the picture. */
export async function readCode(source: Source): Promise<string | undefined> {
  if (detector) return (await detector.detect(source))[0]?.rawValue;
  // Browsers on Linux and Windows have no detector.
  const { default: decodeQR } = await import('qr/decode.js');
  const pixels = pixelsOf(source);
  try {
    return pixels && decodeQR(pixels);
  } catch {
    return undefined; // no code in the picture
  }
}
