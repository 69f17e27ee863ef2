/*
 * Lists the other apps that the demo app's portal, module 16, offers. The entries cover one that
 * is running, two that are still to come and one long past.
 */
import type { SeedContext } from './context.ts';

export interface PortalApp {
  id: number;
  module: number;
  /**
   * The url_name of an app, as used for the keys in modules.ts.
   */
  related_app: string;
  app_name: string;
  featured: boolean;
  start: string;
  end: string;
  banner: string | null;
  list_icon: string | null;
  address: string;
  description: string;
  registration_link: string;
  hide_description: boolean;
}

export function createPortalApps({ at, picture, url }: SeedContext): PortalApp[] {
  // The two day offsets are start and end: -1 and 2 make an event that began yesterday. The name
  // also picks banner and logo, so a new name asks for new pictures. Overrides come last, which is
  // how the board meeting loses its icon.
  const entry = (
    id: number,
    app: string,
    name: string,
    days: [number, number],
    rest: Partial<PortalApp> = {},
  ): PortalApp => ({
    id,
    module: 16,
    related_app: app,
    app_name: name,
    featured: false,
    start: at({ days: days[0] }),
    end: at({ days: days[1] }),
    banner: picture(`banners/${name}`),
    list_icon: picture(`logos/${name}`),
    address: '',
    description: '',
    registration_link: '',
    hide_description: false,
    ...rest,
  });
  return [
    entry(1, 'other', 'Harbour Workshops', [-1, 2]),
    entry(2, 'closed', 'Partner Day', [30, 30], {
      featured: true,
      hide_description: true,
      address: 'Old Customs House, Pier 4',
      description:
        '<p>A day for those who build the harbour with us: <strong>next year’s plans</strong>, a tour by boat, and dinner on the quay.</p>',
      registration_link: `${url}/pages/registration`,
    }),
    entry(3, 'secure', 'Board Meeting', [7, 8], { list_icon: null }),
    entry(4, 'preset24', 'Preset 24', [-90, -88]),
  ];
}
