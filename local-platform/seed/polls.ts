/**
 * Builds surveys, live polls and the answers already given to them. Small builders make one
 * question each, createPollGroups gathers the questions into groups, and createLivePollGroups puts
 * the first question of some groups on air. createPollResponses then adds the answers of other
 * visitors. The parts are linked by computed ids only, so moving a question or choice also changes
 * what answers and live polls point to. An answer is a list of choice ids, a text or a rating,
 * depending on the kind of question.
 */
export type PollAnswer = number[] | string | number;

export interface Poll {
  id: number;
  title: string;
  poll_type: 'choice' | 'rating' | 'text';
  /**
   * Counted together with the group's intermissions: in group 1 the polls have 1 and 3, and the
   * intermission between them has 2.
   */
  order: number;
  required: boolean;
  single_response_only: boolean;
  /**
   * The builders below fill exactly one of the three detail objects, the one that fits poll_type,
   * and leave the others null. Its id repeats the poll's.
   */
  choicepoll: {
    id: number;
    min_choices: number;
    max_choices: number | null;
    choices: { id: number; text: string; order: number }[];
  } | null;
  ratingpoll: {
    id: number;
    min_rating: number;
    max_rating: number;
    rating_style: 'star' | 'slider';
    min_label: string;
    max_label: string;
  } | null;
  textpoll: { id: number; character_limit: number } | null;
}

/** A survey, or the questions of a live poll. */
export interface PollGroup {
  id: number;
  app: string;
  /** The survey module that lists it. */
  module: number | null;
  title: string;
  login_required: boolean;
  completion_message: string;
  polls: Poll[];
  intermissions: { id: number; title: string; order: number }[];
}

export interface LivePollGroup {
  id: number;
  app: string;
  /** The live polling module that opens it. */
  module: number | null;
  pollgroups: number[];
  /** What is on air. */
  content_type: 'poll' | 'pollintermission';
  /**
   * To be read with content_type, since a poll and an intermission may share an id, as both 71s
   * do.
   */
  object_id: number | null;
  can_answer: boolean;
  show_frontend_results: boolean;
  show_totals: boolean;
}

export interface PollResponse {
  id: number;
  poll: number;
  /**
   * Null for a visitor without an account, who is told apart by anonymous_id instead.
   */
  person: number | null;
  anonymous_id: string | null;
  /** The session or poster beside which it was given. */
  content_type: string | null;
  object_id: number | null;
  response: PollAnswer;
}

/** Of somebody who has another number of votes than one. */
export interface VoteAllowance {
  poll: number;
  person: number;
  total_vote_count: number;
  /** Empty until they are cast. */
  proxy_responses: (PollAnswer | null)[];
}

// A poll's id is that of its group followed by its place there, and a choice's that of its poll followed by its own.

const poll = (id: number, poll_type: Poll['poll_type'], title: string, more: Partial<Poll>): Poll => ({
  id,
  title,
  poll_type,
  order: id % 10,
  required: false,
  single_response_only: false,
  choicepoll: null,
  ratingpoll: null,
  textpoll: null,
  ...more,
});

const choice = (id: number, title: string, texts: string[], max_choices = 1): Poll => {
  // Choice ids start at 1 but their order at 0: in poll 22 the third choice, Open data, gets id
  // 223 and order 2. Keep to nine choices, because an eleventh would get 231, the id of poll 23's
  // first choice.
  const choices = texts.map((text, order) => ({ id: id * 10 + order + 1, text, order }));
  // At least one choice is needed, and one is also the most unless the caller says otherwise.
  return poll(id, 'choice', title, { choicepoll: { id, min_choices: 1, max_choices, choices } });
};

const stars = (id: number, title: string, min_label = 'Poor', max_label = 'Excellent'): Poll =>
  poll(id, 'rating', title, {
    ratingpoll: { id, min_rating: 1, max_rating: 5, rating_style: 'star', min_label, max_label },
  });

/**
 * Starts at 0 where stars start at 1, so 0 is a real answer here and must not be taken for a
 * missing one.
 */
const slider = (id: number, title: string, min_label: string, max_label: string): Poll =>
  poll(id, 'rating', title, {
    ratingpoll: { id, min_rating: 0, max_rating: 10, rating_style: 'slider', min_label, max_label },
  });

const text = (id: number, title: string): Poll =>
  poll(id, 'text', title, { textpoll: { id, character_limit: 280 } });

/**
 * Both wrappers return a copy with one flag set, so they can go around any builder and around each
 * other.
 */
const required = (question: Poll): Poll => ({ ...question, required: true });
const once = (question: Poll): Poll => ({ ...question, single_response_only: true });

export function createPollGroups(): PollGroup[] {
  // Without a module a group is in no survey list. Groups 3, 4, 6, 7, 8 and 9 stay that way, and
  // four of them are used by live polls.
  const group = (id: number, title: string, polls: Poll[], more: Partial<PollGroup> = {}): PollGroup => ({
    id,
    app: 'demo',
    module: null,
    title,
    login_required: false,
    completion_message: '',
    polls,
    intermissions: [],
    ...more,
  });
  // Question ids skip the place that an intermission takes: group 7 has 71, 73 and 74, with the
  // intermission at order 2.
  return [
    group(
      1,
      'Your first day',
      [
        required(
          choice(11, 'How did you get to the harbour?', ['By train', 'By ferry', 'By bike', 'By car']),
        ),
        text(13, 'What should we do better tomorrow?'),
      ],
      {
        module: 8,
        // Intermissions are numbered apart from polls, so the two can have the same id.
        intermissions: [{ id: 11, order: 2, title: '<h2>Halfway there</h2><p>One more question.</p>' }],
      },
    ),
    group(
      2,
      'Help us plan next year',
      [
        required(slider(21, 'Would you recommend the summit to a colleague?', 'Not at all', 'Certainly')),
        choice(
          22,
          'Which topics deserve more time?',
          ['Clean energy', 'Robotics', 'Open data', 'Ocean health', 'Funding'],
          3,
        ),
        once(stars(23, 'How do you like the venue?')),
        text(24, 'Whom would you like to hear on stage?'),
      ],
      {
        module: 8,
        login_required: true,
        completion_message: '<h2>Thank you!</h2><p>The programme committee reads every answer.</p>',
      },
    ),
    group(
      3,
      'Session feedback',
      [required(stars(31, 'How was this session?')), text(32, 'Anything to add?')],
      {
        completion_message: '<p>Thank you, we will pass it on to the speakers.</p>',
      },
    ),
    group(4, 'Poster feedback', [stars(41, 'How clear is this poster?'), text(42, 'A word to its authors')], {
      completion_message: '<p>Thank you, the authors will hear from you.</p>',
    }),
    group(
      5,
      'Dinner on the terrace',
      [required(choice(51, 'What would you like?', ['Fish', 'Meat', 'Vegan']))],
      {
        module: 8,
        completion_message: '<p>The kitchen knows. See you at seven!</p>',
      },
    ),
    group(6, 'Forecasts everybody can read', [
      slider(61, 'How far do you trust a forecast for next week?', 'Not at all', 'Blindly'),
    ]),
    group(
      7,
      'Ask the harbour pilots',
      [
        choice(71, 'What is the hardest part of bringing a ship in?', [
          'Wind and current',
          'Fog',
          'Other traffic',
          'Climbing aboard',
        ]),
        once(stars(73, 'How much would you trust a ship without a crew?', 'Not at all', 'Fully')),
        text(74, 'What would you like to see from the bridge?'),
      ],
      { intermissions: [{ id: 71, order: 2, title: '<p>The next question follows after the lock.</p>' }] },
    ),
    group(
      8,
      "Members' assembly",
      [once(choice(81, 'Where shall the next summit be held?', ['Bergen', 'Lisbon', 'Tallinn']))],
      { intermissions: [{ id: 81, order: 2, title: '<p>The votes are being counted.</p>' }] },
    ),
    group(9, 'Poster poll', [choice(91, 'Could you use these findings?', ['At once', 'In time', 'Hardly'])]),
  ];
}

export function createLivePollGroups(): LivePollGroup[] {
  // Puts the group's first poll on air: group 7 gives 7 * 10 + 1 = 71. The group must therefore
  // have a question numbered 1.
  const live = (id: number, group: number, module: number | null = null): LivePollGroup => ({
    id,
    app: 'demo',
    module,
    pollgroups: [group],
    content_type: 'poll',
    object_id: group * 10 + 1,
    can_answer: true,
    show_frontend_results: true,
    show_totals: true,
  });
  // Only the third, the assembly, is opened by a module of its own, the live polling module 24.
  return [live(1, 6), live(2, 7), live(3, 8, 24), live(4, 9)];
}

/** What the rest of the room has answered. */
export function createPollResponses(): PollResponse[] {
  // Takes one count per choice, in the order of the choices. For poll 71 the counts 9, 5, 2, 3
  // give nine answers [711], five [712], two [713] and three [714]. Answers for the same choice
  // share one array, so replace it rather than change it in place.
  const votes = (poll: number, ...counts: number[]): [number, PollAnswer][] =>
    counts.flatMap((count, index) => Array(count).fill([poll, [poll * 10 + index + 1]]));
  // Values must stay within the scale of the poll, 0 to 10 for 61 and 1 to 5 for 73.
  const ratings = (poll: number, ...values: number[]) =>
    values.map((value): [number, PollAnswer] => [poll, value]);
  // The lists are joined before numbering, so the ids run from 1 to 58 across all polls, and each
  // answer comes from another visitor, from visitor-0 to visitor-57. Adding an answer early on
  // shifts the ids after it.
  return [
    ...ratings(61, 4, 7, 6, 8, 3, 6),
    ...votes(71, 9, 5, 2, 3),
    ...ratings(73, 2, 3, 1, 4),
    ...votes(81, 6, 8, 4),
    ...votes(91, 4, 6, 1),
  ].map(([poll, response], index) => ({
    id: index + 1,
    poll,
    person: null,
    anonymous_id: `visitor-${index}`,
    content_type: null,
    object_id: null,
    response,
  }));
}

/** At the assembly Ann votes for three absent members too, and Carla is only a guest. */
export const createVoteAllowances = (): VoteAllowance[] => [
  { poll: 81, person: 1, total_vote_count: 4, proxy_responses: [] },
  { poll: 81, person: 3, total_vote_count: 0, proxy_responses: [] },
];
