import { isDark, parseColour } from '@core/branding/colour';
import { BusinessCardBackground, BusinessCardDesign, EVENT_BACKGROUND } from '../business-cards.models';
import { cssColour, cssImage } from '../css-values';

const WHITE = '#ffffff';
const DARK = '#37474f';

/** Each is the value of one style property. */
export interface CardFace {
  fill?: string;
  image?: string;
  ink?: string;
}

export function isPresetBackground(value: string | null): value is BusinessCardBackground {
  return Object.values<string | null>(BusinessCardBackground).includes(value);
}

export function businessCardBackgroundPath(preset: BusinessCardBackground): string {
  return `assets/images/business-cards/${preset}.svg`;
}

/** The preset or picture that shows, unless a colour covers it. */
export function getCardPicture(design: BusinessCardDesign): string | null {
  return design.custom_card_color ? null : design.custom_background || design.background;
}

export function getCardFace(design: BusinessCardDesign, eventBackground?: string | null): CardFace {
  const picture = getCardPicture(design);
  const address = isPresetBackground(picture) ? businessCardBackgroundPath(picture) : picture;
  const image = cssImage(picture === EVENT_BACKGROUND ? eventBackground : address);
  const colour = cssColour(design.custom_card_color);
  // White can't be read on a bare card, which keeps the page's text colour.
  if (!colour && !image) return { ink: cssColour(design.custom_text_color) };
  const ink = cssColour(design.custom_text_color) ?? WHITE;
  // A picture may fail to come: the text can be read on what is below it.
  return { fill: colour ?? (isDark(parseColour(ink)!) ? WHITE : DARK), image, ink };
}
