import { parseColour, toHex } from '@core/branding/colour';

/** Somebody's text as the value of a colour property; nothing where it is no colour. */
export function cssColour(text: string | null | undefined): string | undefined {
  const colour = parseColour(text);
  return colour && toHex(colour);
}

/** None for a `data:` picture: `ImageService.applyDimensions` tells why. */
export function cssImage(address: string | null | undefined): string | undefined {
  return address && !/^\s*data:/i.test(address) ? `url(${JSON.stringify(address)})` : undefined;
}
