/*
 * Checks which parts of a design win and which colours follow from that. Each case lays a few
 * changes over the teal design, and each call gets the event's picture, so the cases also show
 * that it is used for the background "app" alone.
 */
import { BusinessCardDesign } from '../business-cards.models';
import { CardFace, getCardFace } from './card-face';

const TEAL: BusinessCardDesign = {
  profile_fields: [],
  social_fields: [],
  background: 'teal',
  company_logo: null,
  custom_background: null,
  custom_card_color: null,
  custom_text_color: null,
};
/**
 * The defaults for a card with a picture: white text, and a dark ground below the picture.
 */
const ink = '#ffffff';
const fill = '#37474f';

describe('getCardFace', () => {
  it.each<[string, Partial<BusinessCardDesign>, CardFace]>([
    ['a preset', {}, { image: 'url("assets/images/business-cards/teal.svg")', ink, fill }],
    ["the event's picture", { background: 'app' }, { image: 'url("/event.png")', ink, fill }],
    ['an upload over a preset', { custom_background: '/own.png' }, { image: 'url("/own.png")', ink, fill }],
    [
      'a colour over both',
      { custom_background: '/own.png', custom_card_color: '#fc0', custom_text_color: '#123' },
      { fill: '#ffcc00', ink: '#112233' },
    ],
    [
      'a light ground under a picture with dark text',
      { custom_text_color: '#123' },
      { image: 'url("assets/images/business-cards/teal.svg")', ink: '#112233', fill: '#ffffff' },
    ],
    ['a bare card in the colours of the page', { background: null }, {}],
    ['an address with a quote', { background: '/a"b.png' }, { image: 'url("/a\\"b.png")', ink, fill }],
    ['no picture that lies in its address', { background: 'data:image/svg+xml,<svg/>' }, {}],
  ])('draws %s', (_, design, face) => {
    // toEqual ignores properties that are undefined, so an expected {} also fits a face whose ink
    // is undefined.
    expect(getCardFace({ ...TEAL, ...design }, '/event.png')).toEqual(face);
  });
});
