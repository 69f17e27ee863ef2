/*
 * Makes the records of one module of poster abstracts: its settings, its tags and 23 submissions.
 * Titles, summaries and tags are written out, and the other values are fixed or calculated from a
 * poster's place in the list, with nothing random. Moving a poster therefore changes its id,
 * media, authors and likes. Between them the submissions cover PDFs, wide and tall pictures,
 * sound, empty summaries and a poster with text alone.
 */
import type { SessionDocument } from './agenda.ts';
import type { SeedContext } from './context.ts';

export interface AbstractSubmission {
  id: number;
  module: number;
  title: string;
  summary: string;
  description: string;
  citations: string;
  thumbnail: string | null;
  /**
   * Tells which of the fields below to show. Poster 4 says `image` although its `displayed_image`
   * is null, so a reader must allow for that.
   */
  displayed_media_type: 'document' | 'image';
  displayed_doc: number | null;
  displayed_doc_url: string | null;
  displayed_image: string | null;
  displayed_audio: number | null;
  displayed_audio_url: string | null;
  documents: SessionDocument[];
  views: number;
  /** Ids of a location, of tags and of people. */
  location: number | null;
  filters: number[];
  authors: number[];
  presenters: number[];
  liked_by: number[];
  chat_enabled: boolean;
  chat_images_enabled: boolean;
  notes_enabled: boolean;
  /**
   * This and the next two are set for poster 1 alone and null for the rest.
   */
  qanda: number | null;
  livepoll: number | null;
  feedbackpoll: number | null;
}

/**
 * Tags and submissions below name the same module 14, so the number must change in all places
 * together.
 */
export const createAbstractsModules = () => [
  { module: 14, display_setting: 'display_masonry', show_views: true, show_likes: true },
];

/**
 * Ids follow from the order: Climate is 1, Student work 5. `POSTERS` refers to them by number, so
 * a new tag belongs at the end.
 */
export const createAbstractTags = () =>
  [
    ['Climate', '#01579b'],
    ['Biology', '#33691e'],
    ['Engineering', '#bf360c'],
    ['Society', '#6a1b9a'],
    ['Student work', '#5d4037'],
  ].map(([text, background_colour], index) => ({
    id: index + 1,
    module: 14,
    text,
    background_colour,
    text_colour: '#ffffff',
  }));

/**
 * An empty summary is a case of its own, found in posters 4, 10 and 20.
 */
const POSTERS: [title: string, summary: string, tags: number[]][] = [
  ['Seagrass meadows as carbon stores', 'Two years of cores from twelve bays, and what they hold.', [1, 2]],
  ['A tide gauge for fifty euros', 'Built by schools, checked against the national network.', [3, 5]],
  ['Who moves when the water comes?', 'Interviews with 140 households behind the old dyke.', [1, 4]],
  ['Microplastics in harbour mussels', '', [2]],
  ['Concrete that oysters like', 'Rough surfaces tripled the settlement within one summer.', [2, 3]],
  ['Heat waves under water', 'The inner harbour warms twice as fast as the open sea.', [1]],
  ['Listening to porpoises', 'Quieter ferries bring them back to the fairway.', [2, 5]],
  ['Shore power and the air we breathe', 'Measurements from forty balconies along the quay.', [3, 4]],
  ['Dunes that grow by themselves', 'Brushwood fences compared with pumped sand.', [1, 3]],
  ['What fishers know about currents', '', [4]],
  ['Kelp farms between wind turbines', 'Yield, wear and visitors after three winters.', [2, 3]],
  ['Salt in the drinking water', 'How far the sea reaches into our wells.', [1]],
  ['Night lights and migrating birds', 'Red lamps on cranes halve the collisions.', [2, 5]],
  ['A flood warning that people heed', 'Six wordings tested with 2,000 residents.', [4]],
  ['Bricks from dredged mud', 'Strong enough for walls, and fired at lower heat.', [3, 5]],
  ['Eels find the new fish pass', 'Tagged animals tell where it works and where not.', [2]],
  ['Storm surges since 1825', 'What church books add to the official record.', [1, 4]],
  ['Bubble curtains against litter', 'One canal, one year, nine tonnes.', [3]],
  ['The price of a sea view', 'Flood maps hardly change what buyers pay.', [4, 5]],
  ['Jellyfish blooms from space', '', [1, 2]],
  ['Wave power for buoys', 'A pendulum keeps the sensors running through the winter.', [3]],
  ['Children map their coast', 'Three hundred drawings, and what planners learnt from them.', [4, 5]],
  ['Methane from the harbour floor', 'Most of it rises on just a few days of the year.', [1]],
];

/** In turn a PDF, a wide picture and a tall one. The fourth has nothing but its text. */
export function createAbstractSubmissions({ url, picture }: SeedContext): AbstractSubmission[] {
  return POSTERS.map(([title, summary, filters], index) => {
    const id = index + 1;
    // Takes out the first question mark only, which is enough since no title has two.
    const name = title.replace('?', '');
    const paper = `${url}/media/papers/${encodeURIComponent(name)}.pdf`;
    // Counted from 0, places 1, 4, 7 and so on get a wide picture and the others a tall one, which
    // for a PDF serves as its thumbnail.
    const image = picture(`${index % 3 === 1 ? 'wide-posters' : 'tall-posters'}/${name}`);
    const isPlain = id === 4;
    // Poster 4 stands at index 3 and would get a PDF by its turn, so it is taken out here.
    const isPaper = index % 3 === 0 && !isPlain;
    // True for the ids 1, 2, 3, 5, 10, 15 and 20.
    const hasSound = id <= 3 || id % 5 === 0;
    // The id is the same as `displayed_doc` below, so poster 1 shows its own handout, 901.
    const handout = { id: 900 + id, name: 'Handout', mimetype: 'application/pdf', link: paper };
    // Poster 3, for example, has 30 + 411 % 400 = 41 views and 33 % 30 = 3 likes, from people 10,
    // 11 and 12. The number of authors goes 3, 2, 1 in turn, which leaves poster 3 with person 13
    // alone.
    return {
      id,
      module: 14,
      title,
      summary,
      description: `<p>Harbour towns feel the changing sea first, yet most of what they know comes from a few
        stations far from the quay. We visited <strong>twelve sites</strong> every week for two years.</p>
        <p>All data are free to use. Come and see us during the poster session.</p>`,
      citations: isPlain ? '' : `<p><em>Coastal Letters</em> 14, pages ${id * 12} to ${id * 12 + 9}.</p>`,
      thumbnail: isPlain ? null : image,
      displayed_media_type: isPaper ? 'document' : 'image',
      displayed_doc: isPaper ? 900 + id : null,
      displayed_doc_url: isPaper ? paper : null,
      displayed_image: isPaper || isPlain ? null : image,
      displayed_audio: hasSound ? id : null,
      displayed_audio_url: hasSound ? `${url}/media/sounds/commentary.wav` : null,
      documents: isPlain ? [] : [{ ...handout, icon_toggle: 'icon', thumbnail: null }],
      views: 30 + ((id * 137) % 400),
      location: id % 2 ? 1 : null,
      filters,
      authors: [10 + id, 11 + id, 35 + id].slice(0, 3 - (index % 3)),
      presenters: isPlain ? [] : [10 + id],
      liked_by: Array.from({ length: (id * 11) % 30 }, (_, person) => 10 + person),
      chat_enabled: !isPlain,
      chat_images_enabled: id === 1,
      notes_enabled: !isPlain,
      qanda: id === 1 ? 4 : null,
      livepoll: id === 1 ? 4 : null,
      feedbackpoll: id === 1 ? 4 : null,
    };
  });
}
