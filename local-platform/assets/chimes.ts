const RATE = 8000;
const TUNE = [392, 440, 523, 440, 330, 392, 294, 262];

/** A WAV file of quiet chimes, one a second. */
export function chimes(seconds: number): Buffer {
  const samples = Uint8Array.from({ length: seconds * RATE }, (_, index) => {
    const time = index / RATE;
    const pitch = TUNE[Math.floor(time) % TUNE.length];
    return 128 + 40 * Math.exp(-4 * (time % 1)) * Math.sin(2 * Math.PI * pitch * time);
  });
  const head = Buffer.alloc(44);
  head.write('RIFF....WAVEfmt ');
  head.writeUInt32LE(36 + samples.length, 4);
  // The length of the format; uncompressed, one channel; samples and bytes a second; one byte, eight bits a sample.
  [16, 0x1_0001, RATE, RATE, 0x8_0001].forEach((value, index) => head.writeUInt32LE(value, 16 + index * 4));
  head.write('data', 36);
  head.writeUInt32LE(samples.length, 40);
  return Buffer.concat([head, samples]);
}
