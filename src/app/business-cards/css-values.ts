import { parseColour, toHex } from '@core/services/colour';

/** Somebody's text as the value of a colour property; nothing where it is no colour. */
export function cssColour(text: string | null | undefined): string | undefined {
  const colour = parseColour(text);
  return colour && toHex(colour);
}

/** Quoted, so that no address can name a second picture. */
export function cssImage(address: string | null | undefined): string | undefined {
  return address ? `url(${JSON.stringify(address)})` : undefined;
}
