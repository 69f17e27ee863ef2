/*
 * Builds the sample companies of the platform, together with their groups, the settings of the
 * modules that list them and the fields that attendees may see. A short plan for each company is
 * expanded into a full record, with its pictures, addresses and colours derived from its name and
 * its place in the list. The people have to exist first, because a company finds its
 * representatives among them by name. Whether it finds any decides how complete its record is.
 */
import { createLocations } from './agenda.ts';
import type { Location, SessionDocument } from './agenda.ts';
import type { SeedContext } from './context.ts';
import type { Module } from './modules.ts';
import type { Person } from './people.ts';

export interface Company {
  id: number;
  company_name: string;
  logo: string | null;
  about: string;
  location: Location[];
  address: string;
  phone_number: string;
  email: string;
  website: string;
  /** Ids of people. */
  representatives: number[];
  /**
   * The first of `representatives`, or null where there are none.
   */
  main_representative: number | null;
  /** The groups' `uuid`s. */
  groups: string[];
  document_groups: { heading: string; items: SessionDocument[] }[];
  socialinfo: { site: string; info: string }[];
  /**
   * The four colours are empty strings for a company whose plan names no colours.
   */
  primary_color: string;
  text_on_primary_color: string;
  accent_color: string;
  text_on_accent_color: string;
  background_header: string | null;
  booth_image: string | null;
}

/**
 * Leave the colours out as a pair or give both: the text colours are derived from them, so they
 * aren't part of a plan.
 */
type Plan = [name: string, trade: string, groups: string[], colours?: [primary: string, accent: string]];

/**
 * The place in this list gives a company its id, so a new one belongs at the end. A meeting in
 * meetings.ts refers to company 3, which is Gullwing Mobility. Each name has to match the
 * `company` of its people letter for letter, or the company ends up without representatives.
 */
const PLANS: Plan[] = [
  ['Dunes Energy', 'stores wind power in sand', ['sponsors', 'energy'], ['#1b5e20', '#bf5b04']],
  ['Aldermoor Labs', 'builds sensors that last a decade at sea', ['technology']],
  ['Gullwing Mobility', 'runs electric ferries', ['sponsors', 'transport'], ['#4527a0', '#00796b']],
  ['Juniper Street Bank', 'lends to young firms of the coast', ['sponsors'], ['#263238', '#ad1457']],
  ['Marlow Textiles', 'weaves sails from old fishing nets', ['materials']],
  ['Pebble Learning', 'trains crews on their phones', ['technology'], ['#006064', '#c62828']],
  ['Saltmarsh Studio', 'designs waterfronts that may flood', ['materials']],
  ['Vale Genomics', 'tells from a cup of water what lives in it', ['technology'], ['#880e4f', '#283593']],
  ['Eastgate Robotics', 'cleans hulls while ships unload', ['technology', 'transport']],
  ['Heron Maritime', 'refits freighters to sail', ['transport', 'energy'], ['#0d47a1', '#00838f']],
  ['Tidewater Steel', 'makes steel without coal', ['sponsors', 'materials', 'energy']],
];

/**
 * The plans refer to these `uuid`s, so renaming one means changing the plans as well. The
 * companies modules take over the order of this list.
 */
export const createCompanyGroups = () => [
  { uuid: 'sponsors', label: 'Sponsors' },
  { uuid: 'energy', label: 'Clean energy' },
  { uuid: 'technology', label: 'Technology' },
  { uuid: 'transport', label: 'Transport' },
  { uuid: 'materials', label: 'Materials and design' },
];

export function createCompanies({ picture, url }: SeedContext, people: Person[]): Company[] {
  // Locations that are mere text are left out, so that the first location of a company is one of
  // the remaining kinds.
  const halls = createLocations().filter(({ model_type }) => model_type !== 'StaticText');

  // Without a default for the colours, destructuring would throw for the plans that have none.
  return PLANS.map(([name, trade, groups, [primary, accent] = ['', '']], index): Company => {
    const id = index + 1;
    // Used in web and picture addresses: "Juniper Street Bank" becomes "juniper-street-bank".
    const slug = name.toLowerCase().replaceAll(' ', '-');
    const stand = `Stand ${10 + id}`;
    // At most three people, in the order of `people`, and only those whom the people modules show.
    // Somebody hidden there doesn't count as staff either.
    const representatives = people
      .filter(({ company, show_in_people_modules }) => company === name && show_in_people_modules)
      .slice(0, 3)
      .map((person) => person.id);
    // Ids leave room for nine documents per company: the second one of company 3 gets 5000 + 30 +
    // 2 = 5032, and a suffix of 10 would collide with company 4. Only a PDF links to a paper,
    // which is found by its title. Other types link to the same picture that serves as their
    // thumbnail, even the price list.
    const document = (suffix: number, title: string, mimetype: string): SessionDocument => ({
      id: 5000 + id * 10 + suffix,
      name: title,
      mimetype,
      icon_toggle: mimetype.startsWith('image') ? 'img' : 'icon',
      thumbnail: picture(`photos/${slug}-${suffix}`),
      link: mimetype.endsWith('pdf')
        ? `${url}/media/papers/${title}.pdf`
        : picture(`photos/${slug}-${suffix}`),
    });
    // Companies without people at the event have entered little.
    const isStaffed = representatives.length > 0;

    // Halls are handed out in turn, and start over when there are more companies than halls. The
    // stand is a location of its own with an id from 901 up. An empty colour makes `&&` yield an
    // empty text colour too, so white text never comes without a background. Companies 2, 5, 8 and
    // 11 have no header picture, and only sponsors have a booth.
    return {
      id,
      company_name: name,
      logo: picture(`logos/${name}`),
      about: `<p><strong>${name}</strong> ${trade}. We began in a shed by the harbour, and work with ports on three continents today.</p><p>Come by at ${stand.toLowerCase()} for a demonstration, every hour on the hour.</p>`,
      location: [
        halls[index % halls.length],
        { id: 900 + id, name: stand, location_name: stand, model_type: 'StaticText' },
      ],
      address: isStaffed ? `Dock ${id} & Pier #${id + 2}, Boston, MA` : '',
      phone_number: isStaffed ? `+1 555 02${String(id).padStart(2, '0')}` : '',
      email: `hello@${slug}.example`,
      website: `https://${slug}.example`,
      representatives,
      main_representative: representatives[0] ?? null,
      groups,
      document_groups: isStaffed
        ? [
            {
              heading: 'Documents',
              items: [
                document(1, 'Brochure', 'application/pdf'),
                document(2, 'Price list', 'application/vnd.ms-excel'),
              ],
            },
            { heading: 'Downloads', items: [document(3, 'Press photo', 'image/svg+xml')] },
          ]
        : [],
      socialinfo: isStaffed
        ? ['linkedin', 'instagram', 'facebook'].map((site) => ({ site, info: slug }))
        : [],
      primary_color: primary,
      text_on_primary_color: primary && '#ffffff',
      accent_color: accent,
      text_on_accent_color: accent && '#ffffff',
      background_header: id % 3 === 2 ? null : picture(`banners/${slug}`),
      booth_image: groups.includes('sponsors') ? picture(`booths/${name}`) : null,
    };
  });
}

/**
 * Makes one record for each module of type `companies`, and none if there is no such module. Every
 * group is listed, so a group added to `createCompanyGroups` shows up here by itself.
 */
export const createCompaniesModules = (modules: Module[]) =>
  modules
    .filter(({ type }) => type === 'companies')
    .map(({ id }) => ({
      module: id,
      company_display: 'all',
      companies: [] as number[],
      company_groups: createCompanyGroups().map(({ uuid }) => uuid),
      company_ordering: { order_by: 'field', fields: [{ field: 'company_name', direction: 'ascending' }] },
      companygroup_ordering: { order_by: 'custom', fields: [] },
      view_by: 'companies',
    }));

/** Which fields of a company, and which of its social networks, the attendees may see. */
export const createCompanyVisibility = () => ({
  logo: true,
  company_name: true,
  about: true,
  location: true,
  address: true,
  phone_number: true,
  email: true,
  website: true,
  representatives: true,
  groups: true,
  linkedin: true,
  instagram: true,
  facebook: true,
  twitter: true,
});
