type Source = HTMLVideoElement | ImageBitmap;

interface Detector {
  detect(source: Source): Promise<{ rawValue: string }[]>;
}

type Browser = { BarcodeDetector?: new (options: { formats: string[] }) => Detector };

const BarcodeDetector = (globalThis as Browser).BarcodeDetector;
const detector = BarcodeDetector && new BarcodeDetector({ formats: ['qr_code'] });

/** Some browsers, those of Linux and Windows among them, read no codes. */
export const canReadCodes = detector !== undefined;

/** The text of a QR code in the picture. */
export async function readCode(source: Source): Promise<string | undefined> {
  const [code] = (await detector?.detect(source)) ?? [];
  return code?.rawValue;
}
