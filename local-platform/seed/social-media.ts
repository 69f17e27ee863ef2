/*
 * Generates the settings of two social media modules and a feed of 90 posts. A post is computed
 * wholly from its place in the feed: text, media, author, counts and time all derive from that
 * number, so the same place yields the same post again. The feed uses this to embed a later post
 * in an earlier one as a retweet or a quote.
 */
import type { SeedContext } from './context.ts';
import type { Person } from './people.ts';

/** A post of the network, as the platform passes it on. */
export interface Tweet {
  id: number;
  full_text: string;
  created_at: string;
  retweet_count: number;
  favorite_count: number;
  user: { name: string; screen_name: string; profile_image_url_https: string };
  entities: Record<string, object[]>;
  extended_entities?: { media: object[] };
  retweeted_status?: Tweet;
  quoted_status?: Tweet;
}

const ACCOUNT = 'harboursummit';
const TWEETS = 90;

/**
 * The order matters: a text's index decides its media. Index 0 gets one photo, 3 gets three and 6
 * gets the film.
 */
const TEXTS = [
  'Doors are open! Two days of talks, workshops and sea air begin now. #HarbourSummit',
  'A full hall for the keynote. Follow it live at https://t.example/live #HarbourSummit',
  '“Cities don’t lack ideas, they lack second projects.” Much nodding at the opening panel. #FutureCities',
  'Lunch with a view. #HarbourSummit',
  'Thank you, @harboursummit, for a programme in which every slot hurts to choose. Energy, health &amp; mobility under one roof, and people from all three who really talk to each other. #HarbourSummit',
  'The posters are up, and their authors are waiting for your hardest questions. #FutureCities',
  'One minute from the bridge. #HarbourSummit',
];

export function createSocialMediaModules() {
  // A blank for each network, so that module 7 can differ by its single hashtag.
  const none = {
    facebook_username: '',
    twitter_username: '',
    twitter_hashtags: [] as string[],
    youtube_username: '',
    snapchat_username: '',
    instagram_username: '',
    linkedin: '',
  };
  return [
    {
      id: 6,
      facebook_username: ACCOUNT,
      twitter_username: ACCOUNT,
      twitter_hashtags: ['#HarbourSummit', '#FutureCities'],
      youtube_username: ACCOUNT,
      snapchat_username: ACCOUNT,
      instagram_username: ACCOUNT,
      linkedin: 'harbour-summit',
    },
    { ...none, id: 7, twitter_hashtags: ['#HarbourSummit'] },
  ];
}

/** The newest first; every other one is the event's own. */
export function createTweets({ at, picture, url }: SeedContext, people: Person[]): Tweet[] {
  const own = {
    name: 'Harbour Summit',
    screen_name: ACCOUNT,
    profile_image_url_https: picture('logos/Harbour Summit'),
  };
  // NFD splits an accented letter into its base and a mark, and the mark is then removed with the
  // other non-word characters: José becomes jose. A letter that doesn't decompose, such as ø, is
  // dropped.
  const accountOf = ({ first_name, last_name, app_picture }: Person) => ({
    name: `${first_name} ${last_name}`,
    screen_name: `${first_name}_${last_name}`.normalize('NFD').replaceAll(/\W/g, '').toLowerCase(),
    profile_image_url_https: app_picture ?? '',
  });

  const tweet = (place: number): Tweet => {
    const kind = place % TEXTS.length;
    const text = TEXTS[kind];
    // Returns the first capture group of each match. The pattern needs the g flag, as matchAll
    // throws without it.
    const found = (pattern: RegExp) => [...text.matchAll(pattern)].map(([, name]) => name);
    const link = `https://t.example/m${place}`;
    const photo = (name: string) => ({
      type: 'photo',
      url: link,
      media_url_https: picture(`photos/tweet-${place}${name}`),
    });
    const film = {
      type: 'video',
      url: link,
      video_info: { variants: [{ url: `${url}/streams/harbour.mp4` }] },
    };
    // Undefined for the other kinds, which then get neither a link in the text nor extended
    // entities.
    const media = { 0: [photo('a')], 3: ['a', 'b', 'c'].map(photo), 6: [film] }[kind];
    return {
      id: TWEETS - place,
      full_text: media ? `${text} ${link}` : text,
      created_at: at({ minutes: -10 - place * 35 }),
      retweet_count: (place * 5 + 3) % 17,
      favorite_count: (place * 13 + 21) % 60,
      user: place % 2 ? accountOf(people[place + 6]) : own,
      entities: {
        hashtags: found(/#(\w+)/g).map((name) => ({ text: name })),
        user_mentions: found(/@(\w+)/g).map((name) => ({ screen_name: name })),
        urls: found(/(https:\S+)/g).map((address) => ({ url: address, display_url: 'summit.example/live' })),
      },
      ...(media && { extended_entities: { media } }),
    };
  };

  // Place 4 embeds place 11: seven further is the same text again, but an odd place, so the
  // event's account retweets a person. Place 2 quotes place 5 in the same way, with another text.
  // Embedded posts come straight from the helper and so never nest deeper. Place 88 embeds 95,
  // whose author is people[101], so the list must hold at least 102 people.
  return Array.from({ length: TWEETS }, (_, place) => ({
    ...tweet(place),
    ...(place % 14 === 4 && { retweeted_status: tweet(place + 7) }),
    ...(place % 14 === 2 && { quoted_status: tweet(place + 3) }),
  }));
}
