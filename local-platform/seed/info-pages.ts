/*
 * Builds the sample information pages, each with an icon, panels of text or a list of actions, and
 * links to related pages. A helper supplies the defaults, and each page states only where it
 * differs.
 */
import type { SeedContext } from './context.ts';
import type { AppAction } from './modules.ts';

export interface InfoPage {
  id: number;
  module: number;
  title: string;
  icon_toggle: 'img' | 'text' | 'none';
  icon_img: string | null;
  icon_text: string;
  /**
   * Seeded pages get `actions` here exactly when they bring actions of their own.
   */
  infobooth_toggle: 'infobooth' | 'actions';
  actions: Omit<AppAction, 'id'>[];
  banner_img: string | null;
  content_panels: { title: string; content: string }[];
  /** Ids of related pages. */
  more: number[];
}

export function createInfoPages({ picture }: SeedContext): InfoPage[] {
  // Because `rest` is spread last, it can replace any default, such as the module or the kind of
  // icon. Passing `actions` also switches `infobooth_toggle`, even if the list is empty. Panels
  // keep the order in which they're written, except that a title which is a whole number, such as
  // "2024", would move to the front. Each text is wrapped in one paragraph of HTML.
  const page = (
    id: number,
    title: string,
    icon: string,
    panels: Record<string, string>,
    rest: Partial<InfoPage> = {},
  ): InfoPage => ({
    id,
    module: 22,
    title,
    icon_toggle: 'text',
    icon_img: null,
    icon_text: icon,
    infobooth_toggle: rest.actions ? 'actions' : 'infobooth',
    actions: [],
    banner_img: null,
    content_panels: Object.entries(panels).map(([title, html]) => ({ title, content: `<p>${html}</p>` })),
    more: [],
    ...rest,
  });
  // Links in `more` go one way: page 7 names 8 and 9, but only page 8 names 7 in return.
  return [
    page(
      7,
      'Your visit',
      'directions_boat',
      {
        'Opening hours': 'The doors open at <strong>8:00</strong>. Your badge waits at the info desk.',
        'By train and ferry':
          'From the central station it is ten minutes on foot. Ferry 62 stops at our pier. See the <u ov-open-module="21">maps</u>.',
      },
      { banner_img: picture('banners/Your visit'), more: [8, 9] },
    ),
    page(
      8,
      'Food and drink',
      'restaurant',
      {
        Lunch: 'Served on the terrace from 12:30. Half of the dishes are vegan.',
        Coffee: 'The bar on the gallery is open all day.',
      },
      { more: [7] },
    ),
    page(9, 'Accessibility', 'accessible', {
      'Getting around': 'All halls are free of steps. The lift to the gallery is next to the cloakroom.',
      'Hearing loops': 'In the first five rows of the North Hall and the South Hall.',
    }),
    page(
      10,
      'Wi-Fi',
      'wifi',
      {},
      {
        actions: [{ action: 'OPEN_DIALOG', value: 'Join “Harbour Guest”. No password is needed.' }],
      },
    ),
    page(
      11,
      'Our host: the Port Authority',
      '',
      {
        'Since 1887': 'We keep the harbour open, and are glad to have you here.',
      },
      { icon_toggle: 'img', icon_img: picture('logos/Port Authority') },
    ),
    page(
      12,
      'Collecting your key',
      'key',
      { Where: 'At the reception, with your passport.' },
      { module: 402 },
    ),
    page(
      13,
      'What to bring',
      'backpack',
      { 'For every workshop': 'A laptop, and boots for the pier.' },
      { module: 703 },
    ),
  ];
}
