/*
 * Builds the sample feed: its settings, its posts and the comments on them. Two lists of short
 * tuples hold the texts, and everything else is worked out from the place of an entry: ids, times,
 * photos and likes. Comments find their post by its place in the first list, so both creators have
 * to use the same arithmetic for ids and times. Both also turn mentions into tags by looking up
 * the people.
 */
import type { SeedContext } from './context.ts';
import type { Person } from './people.ts';

export interface Feed {
  module: number;
  moderated: boolean;
  comments_moderated: boolean;
}

interface Contribution {
  id: number;
  author: number;
  created: string;
  text: string;
  likes: number[];
  /**
   * Everything seeded here is accepted already.
   */
  moderation: 'pending' | 'accepted';
}

export interface FeedPost extends Contribution {
  module: number;
  photo: string | null;
  /**
   * The id of a video, or null. A seeded post has a photo or a video or neither, since a plan
   * names one attachment at most.
   */
  video: number | null;
}

export interface FeedComment extends Contribution {
  feed_post: number;
  /**
   * Null for a comment on the post itself, otherwise the id of the comment that it answers.
   */
  parent_comment: number | null;
}

/**
 * Shared by the feed and its posts, which have to agree on it.
 */
const MODULE = 5;

/** The newest first. "@7" mentions the person with that id. */
const POSTS: [author: number, text: string, attachment?: 'photo' | 'video'][] = [
  [
    6,
    'Good morning, everybody! Doors are open and the coffee is hot. Badges are at the desk by the harbour entrance.',
    'photo',
  ],
  [
    2,
    'What a start. @8 got a full hall to care about <strong>heat pumps</strong> before ten in the morning.',
  ],
  [
    1,
    'The slides of my workshop are online: https://slides.example/open-data. Thank you for all the good questions!',
  ],
  [9, 'Two minutes on what to see between the sessions, and where to eat.', 'video'],
  [13, 'The view from the roof terrace. Worth all 112 steps.', 'photo'],
  [
    14,
    'Three things I take home from this morning:</p><ol><li>Measure first.</li><li>Ask the neighbours.</li><li>Start smaller than you think.</li></ol><p>What are yours?',
  ],
  [17, 'Has anybody found a grey scarf in the main hall? It has sentimental value, and my neck is cold.'],
  [20, "I've just checked into the event!"],
  [22, 'Our stand is ready. Come by for a demo, stay for the waffles.', 'photo'],
  [25, 'Anybody up for a run along the quay tomorrow at seven? 5 km, at a pace that lets us talk.'],
  [26, 'Ran into @2 after <em>eleven years</em>. This is why I still go to conferences.'],
  [
    29,
    'Poster 12 is mine: what a ferry timetable can teach a power grid. I am there all lunchtime.',
    'photo',
  ],
  [31, 'Looking for people who have put sensors into listed buildings. Lunch is on me.'],
  [32, 'The workshop on procurement was far more fun than it had any right to be.'],
  [34, 'Sunrise on the way in.', 'photo'],
  [6, 'The afternoon panel moves to the main hall, since so many of you want to come.'],
  [37, 'Quote of the day: “A pilot project is a decision that somebody is afraid of.”'],
  [38, 'Is there a quiet room for a call at two? Twenty minutes would do.'],
  [40, 'The whole team in one place, for the first time.', 'photo'],
  [41, 'We are hiring two data engineers. Find me at the coffee bar, or see https://jobs.example/data'],
  [43, 'First time here, and I know nobody. Say hello to the one with the yellow backpack!'],
  [44, 'Thank you, @13, for the tour of the old shipyard.', 'photo'],
  [46, 'Tip: the soup is better than the queue suggests.'],
  [47, 'Who else works on school streets? Let us share a table tonight.'],
  [49, 'Rehearsal done. The stage is larger than it looks from the seats.', 'photo'],
  [50, 'Sharing a taxi to the airport on the last day at five. Two seats are free.'],
  [52, 'My reading list has grown by nine papers, and the event has not even begun.'],
  [53, 'The bikes in front of the hotel are free with your badge.'],
  [55, 'Evening over the harbour.', 'photo'],
  [56, 'Our report on shared heat stores is out today: https://research.example/heat-stores'],
  [58, 'Night train survived. Where is breakfast?'],
  [59, 'Which session should a newcomer not miss?'],
  [61, 'Forty boxes, one van, no lift. We are building up!', 'photo'],
  [62, 'Bringing a prototype through customs is a talk of its own.'],
  [64, 'Looking forward to the debate between @8 and @9.'],
  [65, 'Packed: two chargers, one adapter, no umbrella. Wish me luck.'],
  [67, 'Arrived a day early to see the town.', 'photo'],
  [68, 'Is the keynote streamed? Half of my office would like to watch.'],
  [70, 'My schedule has three sessions at the same time. Well done, programme committee.'],
  [6, 'Welcome to the feed! Share what you see and learn, and be kind to each other.', 'photo'],
];

/** The oldest first. A post is told by its place in the list above, a parent by its number in this one. */
const COMMENTS: [post: number, author: number, text: string, parent?: number][] = [
  [0, 7, 'Is there somewhere to leave a suitcase?'],
  [0, 6, 'Yes, the cloakroom is right behind the desk.', 1],
  [0, 7, 'Found it, thank you!', 1],
  [0, 1, 'The coffee really is good.'],
  [0, 10, 'See you at the keynote, @2!'],
  [1, 8, 'Thank you! It was a lovely audience.'],
  [2, 2, 'Slide 14 is going on our office wall.'],
  [5, 19, 'Number three, every time.'],
  [5, 23, 'Mine: write down what did not work.'],
  [6, 6, 'It is waiting for you at the desk.'],
  [9, 28, 'Count me in.'],
  [20, 1, 'Welcome! Join us at the long table for lunch.'],
  [31, 14, 'The opening panel. It explains all the rest.'],
];

/**
 * How long ago the post at this place was written. The square widens the gaps further down: places
 * 0, 1 and 2 give 25, 66 and 109 minutes, and place 39 gives 3106, a little over two days. The
 * result has to grow with the place, or the posts would no longer run from new to old.
 */
const minutesAgo = (place: number): number => 25 + place * 40 + place ** 2;
/**
 * Made-up but repeatable likes, from none to one fewer than `most`. For the newest post the seed
 * is 2, so 14 % 23 = 14 people like it, with the ids 7, 10, 13 and so on up to 46. With `most` at
 * 23 the highest possible id is 7 + 21 * 3 = 70, so the list of people has to reach that far.
 */
const likes = (seed: number, most: number): number[] =>
  Array.from({ length: (seed * 7) % most }, (_, index) => 7 + index * 3);

function withMentions(text: string, people: Person[]): string {
  return text.replaceAll(/@(\d+)/g, (_, id: string) => {
    const { first_name, last_name } = people[Number(id) - 1];
    const name = [first_name, last_name].map((part) => part.replaceAll(' ', '&nbsp;')).join(' ');
    return `<ov-tag data-tagged-ct="people" data-tagged-id="${id}">@${name}</ov-tag>`;
  });
}

export const createFeeds = (): Feed[] => [{ module: MODULE, moderated: false, comments_moderated: false }];

/**
 * Ids count down, so the newest of the 40 posts has id 40 and the oldest has id 1. A post added at
 * the top therefore leaves the other ids alone, but it moves every place by one: the places in
 * `COMMENTS` have to follow, and photos and likes change. The text is put into a paragraph as
 * HTML, which is why a post with a list closes that paragraph and opens another.
 */
export const createFeedPosts = ({ at, picture }: SeedContext, people: Person[]): FeedPost[] =>
  POSTS.map(([author, text, attachment], place) => ({
    id: POSTS.length - place,
    module: MODULE,
    author,
    created: at({ minutes: -minutesAgo(place) }),
    text: `<p>${withMentions(text, people)}</p>`,
    photo: attachment === 'photo' ? picture(`photos/post-${place}`) : null,
    video: attachment === 'video' ? 1 : null,
    likes: likes(place + 2, 23),
    moderation: 'accepted',
  }));

/**
 * A comment is dated three minutes after its post for each step down the list, so a reply always
 * comes later than its parent. The fifth comment, on the newest post, is written 25 - 15 = 10
 * minutes ago. That post is only 25 minutes old, so a comment on it below the eighth entry would
 * lie in the future. Unlike a post, the text gets no paragraph around it.
 */
export const createFeedComments = ({ at }: SeedContext, people: Person[]): FeedComment[] =>
  COMMENTS.map(([place, author, text, parent], index) => ({
    id: index + 1,
    feed_post: POSTS.length - place,
    parent_comment: parent ?? null,
    author,
    created: at({ minutes: -minutesAgo(place) + 3 * (index + 1) }),
    text: withMentions(text, people),
    likes: likes(index, 4),
    moderation: 'accepted',
  }));
