/** Red, green and blue, each from 0 to 255. */
export type Colour = readonly [red: number, green: number, blue: number];

/** Reads a colour in any usual notation of style sheets. Transparency is left out. */
export function parseColour(text: string | null | undefined): Colour | undefined {
  const colour = text?.trim().toLowerCase();
  return colour ? (parseHex(colour) ?? parseByBrowser(colour)) : undefined;
}

export function toHex(colour: Colour): string {
  return `#${colour.map((channel) => Math.round(channel).toString(16).padStart(2, '0')).join('')}`;
}

export function toRgb(colour: Colour): string {
  return colour.map(Math.round).join(',');
}

/** `weight` 0 gives the first colour, 1 the second. */
export function mix(first: Colour, second: Colour, weight: number): Colour {
  return eachChannel((i) => weight * second[i] + (1 - weight) * first[i]);
}

/** Whether the eye takes the colour for a dark one. */
export function isDark([red, green, blue]: Colour): boolean {
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue < 128;
}

/** Multiplies the lightness, and keeps hue and saturation. */
export function scaleLightness(colour: Colour, factor: number): Colour {
  const lightness = (Math.max(...colour) + Math.min(...colour)) / 2 / 255;
  const scaled = Math.min(lightness * factor, 1);
  // At equal saturation, channels lie apart in proportion to the lightness's distance from black and white.
  const room = (value: number) => Math.min(value, 1 - value);
  const spread = room(lightness) && room(scaled) / room(lightness);
  return eachChannel((i) => (scaled + (colour[i] / 255 - lightness) * spread) * 255);
}

function eachChannel(valueAt: (index: number) => number): Colour {
  return [valueAt(0), valueAt(1), valueAt(2)];
}

function parseHex(text: string): Colour | undefined {
  const digits = /^#?([0-9a-f]{3,4}|[0-9a-f]{6}|[0-9a-f]{8})$/.exec(text)?.[1];
  if (!digits) return undefined;
  const size = digits.length < 6 ? 1 : 2;
  return eachChannel((i) => parseInt(digits.slice(i * size, (i + 1) * size).repeat(3 - size), 16));
}

/** A canvas writes the colour that it is given as hex digits, or as rgba(…) when it is transparent. */
function parseByBrowser(text: string): Colour | undefined {
  const context = document.createElement('canvas').getContext('2d');
  if (!context) return undefined;
  const [onBlack, onWhite] = ['#000000', '#ffffff'].map((previous) => {
    context.fillStyle = previous;
    context.fillStyle = text;
    return context.fillStyle;
  });
  // What it can't read leaves it as it was.
  if (onBlack !== onWhite) return undefined;
  const numbers = /^rgba\((\d+), (\d+), (\d+)/.exec(onBlack)?.slice(1).map(Number);
  return numbers ? eachChannel((i) => numbers[i]) : parseHex(onBlack);
}
