// Reads QR codes, away from the page's own thread. It speaks the language of the scanner's own worker.
import jsQR from 'jsqr';

type Message = { type: 'close' | 'inversionMode' } | { type: 'decode'; id: number; data: ImageData };

addEventListener('message', ({ data: message }: MessageEvent<Message>) => {
  if (message.type === 'close') return close();
  if (message.type !== 'decode') return;
  const { data, width, height } = message.data;
  const code = jsQR(data, width, height, { inversionAttempts: 'dontInvert' });
  postMessage({ id: message.id, data: code?.data ?? null, cornerPoints: [] });
});
