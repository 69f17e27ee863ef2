/**
 * Types just the one call of `jsqr` that the worker makes.
 */
declare module 'jsqr' {
  export default function jsQR(
    data: Uint8ClampedArray,
    width: number,
    height: number,
    options: { inversionAttempts: 'dontInvert' },
  ): { data: string } | null;
}
