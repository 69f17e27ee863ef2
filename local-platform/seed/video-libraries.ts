/*
 * Turns one table of topics and titles into 48 recordings and into two libraries that present
 * them, one as a plain list and one in sections. Nothing passes between the two functions: both
 * number the titles from the same first id in table order, and that alone makes the library's ids
 * point at the right recordings. A change to the order or numbering in one has to be made in the
 * other.
 */
import type { SeedContext } from './context.ts';
import type { Video } from './videos.ts';

export interface VideoLibrary {
  module: number;
  display_mode: string;
  page_title: string;
  page_description: string;
  header_image: string | null;
  /** Ids of videos, here and below. */
  videos: number[];
  featured: number[];
  sections: { title: string; title_slug: string; videos: number[] }[];
}

/**
 * Twelve topics of four titles give ids 101 to 148. A title added in the middle shifts the ids of
 * all that follow.
 */
const TOPICS: Record<string, string[]> = {
  Keynotes: ['The port of 2050', 'Living with the tide', 'Who owns the coast?', 'A century of storm floods'],
  Energy: [
    'Shore power for every berth',
    'Wind farms as reefs',
    'Hydrogen on the quay',
    'Heat from seawater',
  ],
  Shipping: ['Sails are back', 'The quiet ferry', 'Slow steaming, fast savings', 'Cranes that think ahead'],
  Nature: [
    'Bringing back the oyster',
    'Seagrass from seed',
    'Counting seals by drone',
    'Salt marsh as a dyke',
  ],
  Data: [
    'A twin for the harbour',
    'Sensors that survive salt',
    'Open tide tables',
    'Forecasts for the street',
  ],
  Cities: ['Floating homes', 'A square that may flood', 'Swimming in the dock', 'New life in old sheds'],
  Food: ['Kelp on the menu', 'Fish without by-catch', 'Mussels that clean', 'Potatoes on salty soil'],
  Finance: [
    'Blue bonds explained',
    'Insuring the uninsurable',
    'What a dyke is worth',
    'A fund of neighbours',
  ],
  Law: ['Rights for a river', 'Permits in ninety days', 'Wrecks and who pays', 'Borders at sea'],
  Education: [
    'A classroom on a boat',
    'Apprentices of the wind',
    'Science on the beach',
    'Stories of the pilots',
  ],
  'Start-ups': ['Nets into sneakers', 'A robot for hulls', 'Paint without poison', 'Pitch night: the final'],
  'Behind the scenes': ['Building the stage', 'Meet the volunteers', 'Cooking for 900', 'The last night'],
};
const FIRST_ID = 101;

/**
 * The figures vary by index but are the same on each run. Index 0 has 1240 views and 23 likes,
 * from persons 10 to 32; index 1 has 137 views. Likes range from none, at index 31, to 39, so the
 * ids of people reach at most 48. Every fifth recording, from id 104 on, has no poster.
 */
export const createRecordings = ({ picture }: SeedContext): Video[] =>
  Object.entries(TOPICS)
    .flatMap(([topic, titles]) => titles.map((title) => ({ topic, title })))
    .map(({ topic, title }, index) => ({
      id: FIRST_ID + index,
      title,
      short_description: `From our series “${topic}”: the whole talk, with the questions from the hall.`,
      poster: index % 5 === 3 ? null : picture(`photos/${title.replace('?', '')}`),
      thumbnail: picture(`banners/recording-${index}`),
      duration: 600,
      playback_ids: [`recording-${FIRST_ID + index}`],
      view_count: 40 + ((index * 397 + 1200) % 1500),
      liked_by: Array.from({ length: (index * 7 + 23) % 40 }, (_, person) => 10 + person),
    }));

export function createVideoLibraries({ picture }: SeedContext): VideoLibrary[] {
  let id = FIRST_ID;
  // The counter runs on across topics, so Keynotes gets 101 to 104 and Energy 105 to 108.
  const topics = Object.entries(TOPICS).map(([title, titles]) => ({ title, videos: titles.map(() => id++) }));
  const videos = topics.flatMap((topic) => topic.videos);
  // Picks the odd ids, 24 of the 48, without looking at view counts. These videos appear again
  // under their own topic, so an id can occur in two sections.
  const popular = { title: 'Most watched', videos: videos.filter((video) => video % 2) };
  // Spread into both libraries, which therefore share the same arrays: changing one in place would
  // change the other.
  const library = { videos, featured: [FIRST_ID], header_image: picture('banners/library') };
  return [
    {
      ...library,
      module: 12,
      display_mode: 'list',
      page_title: 'All recordings',
      page_description: 'Missed a talk? Here is everything that was on our stages.',
      sections: [],
    },
    {
      ...library,
      module: 13,
      display_mode: 'section',
      page_title: 'Watch by topic',
      page_description: 'Talks, panels and short films from three years of the summit.',
      sections: [popular, ...topics].map((section) => ({
        ...section,
        title_slug: section.title.toLowerCase().replaceAll(' ', '-'),
      })),
    },
  ];
}
