import type QrScanner from 'qr-scanner';

type Reader = Awaited<ReturnType<typeof QrScanner.createQrEngine>>;
type BrowserReader = Exclude<Reader, Worker>;

declare global {
  interface Window {
    BarcodeDetector?: new (options: { formats: string[] }) => BrowserReader;
  }
}

/**
 * What finds the code in a picture. The scanner would start its own from a `blob:` address, which a content security
 * policy may forbid.
 */
export async function startReader(onFailure: () => void): Promise<Reader> {
  const browserReader = await getBrowserReader();
  if (browserReader) return browserReader;
  const worker = new Worker(new URL('./qr.worker', import.meta.url), { type: 'module' });
  worker.addEventListener('error', onFailure);
  return worker;
}

async function getBrowserReader(): Promise<BrowserReader | undefined> {
  // On Macs it finds nothing.
  if (!window.BarcodeDetector || /Mac/.test(navigator.userAgent)) return undefined;
  const reader = new window.BarcodeDetector({ formats: ['qr_code'] });
  // Some phones lack what stands behind it.
  return reader.detect(new ImageData(64, 64)).then(
    () => reader,
    () => undefined,
  );
}
