/*
 * Lists the sample documents of three apps. A helper fills in a plain PDF with a download address,
 * and some entries then override single fields of it.
 */
import type { SeedContext } from './context.ts';

export interface AppDocument {
  id: number;
  app: string;
  module: number;
  name: string;
  mimetype: string;
  icon_toggle: 'img' | 'icon';
  thumbnail: string | null;
  link: string;
  /** Where a person's document is for some languages only. */
  available_languages?: string[];
}

export function createDocuments({ url, picture }: SeedContext): AppDocument[] {
  // The app is part of the link, so pass another app here instead of overriding it afterwards,
  // which would leave the link on `demo`. Fields that follow the spread win, as in document 4,
  // which links straight to a picture.
  const pdf = (id: number, name: string, app = 'demo', module = 20): AppDocument => ({
    id,
    app,
    module,
    name,
    mimetype: 'application/pdf',
    icon_toggle: 'icon',
    thumbnail: null,
    link: `${url}/api/apps/${app}/documents/${id}/download/`,
  });
  const view = picture('photos/harbour');
  return [
    { ...pdf(1, 'Programme at a glance'), icon_toggle: 'img', thumbnail: picture('photos/programme') },
    pdf(2, 'Floor plan of the Harbour Halls'),
    pdf(3, 'Code of conduct'),
    { ...pdf(4, 'Press photo: the halls by the harbour'), mimetype: 'image/svg+xml', link: view },
    pdf(5, 'Guide for speakers'),
    pdf(6, 'Guide for poster presenters'),
    pdf(7, 'Agenda of the board', 'closed', 203),
    pdf(8, 'Annual report', 'secure', 302),
  ];
}
