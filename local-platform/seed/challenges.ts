/*
 * Sets up one challenge module with its challenges, one completion and the scores of a crowd. The
 * module lists its challenges by id, so that list and `createChallenges` must be changed together.
 * Completions refer to a challenge and a person, while earlier scores stand for a person in the
 * whole module without naming a challenge.
 */
import type { SeedContext } from './context.ts';
import type { Person } from './people.ts';

const MODULE = 15;
/**
 * Earlier scores go to this many people after the first ten. They fall by a tenth of what lies
 * above 10 at each step: 120, 109, 99 and so on, flattening out at 10 near the end, where several
 * players are level.
 */
const PLAYERS = 90;

export interface ChallengeModule {
  id: number;
  challenge_ordering: { order_by: string; fields?: { field: string; direction: string }[] };
  challenges: number[];
  allow_answer_all: boolean;
  share_stats_for_all: boolean;
  presenter_blurb: string;
}

export interface Challenge {
  id: number;
  module: number;
  hidden: boolean;
  title: string;
  description: string;
  image: string | null;
  points_awarded: number;
  attempts_limit: number;
  /** What solves it, in small letters. Never sent. */
  codes: string[];
}

export interface ChallengeAttempt {
  challenge: number;
  person: number;
}

export interface ChallengeCompletion extends ChallengeAttempt {
  date_created: string;
}

export const createChallengeModules = (): ChallengeModule[] => [
  {
    id: MODULE,
    challenge_ordering: { order_by: 'custom' },
    challenges: [1, 2, 3, 4],
    allow_answer_all: true,
    share_stats_for_all: false,
    presenter_blurb: `<h2>The harbour hunt</h2>
      <p>Answer the questions and look out for codes on stands, slides and coffee cups. Not every challenge is
      on the list.</p>
      <p>The best three get their prizes at the closing session. For a head start, enter the code
      <strong>ABC</strong>.</p>`,
  },
];

export function createChallenges({ picture }: SeedContext): Challenge[] {
  const challenge = (
    id: number,
    title: string,
    text: string,
    points: number,
    codes: string[],
  ): Challenge => ({
    id,
    module: MODULE,
    hidden: false,
    title,
    description: `<p>${text}</p>`,
    image: picture(`scenes/${title}`),
    points_awarded: points,
    attempts_limit: 0,
    codes,
  });
  // Codes are not unique: `abc` solves challenges 2, 3 and 4, worth 10 + 20 + 5 = 35 points
  // together. The fourth is hidden, though the module's list contains it.
  return [
    challenge(1, 'Check in at the welcome desk', 'Type the word that greets you above the desk.', 50, [
      'welcome',
    ]),
    challenge(
      2,
      'Find the guiding light',
      'It stands at the end of the pier and shows ships the way. What is it?',
      10,
      ['lighthouse', 'abc'],
    ),
    {
      ...challenge(
        3,
        'The harbour riddle',
        'You throw me out when you need me, and take me in when you don’t. What am I?',
        20,
        ['anchor', 'abc'],
      ),
      attempts_limit: 3,
    },
    {
      ...challenge(4, 'The secret of the coffee cups', 'Drink up and look inside.', 5, ['espresso', 'abc']),
      hidden: true,
    },
  ];
}

/**
 * Person 1 starts with the 50 points of the first challenge and has no earlier score, being among
 * the ten left out there.
 */
export const createChallengeCompletions = ({ at }: SeedContext): ChallengeCompletion[] => [
  { challenge: 1, person: 1, date_created: at({ hours: -3 }) },
];

/** What the crowd has won in earlier rounds. */
export const createEarlierScores = (people: Person[]) =>
  people
    .slice(10, 10 + PLAYERS)
    .map(({ id }, index) => ({ module: MODULE, person: id, score: Math.round(10 + 110 * 0.9 ** index) }));
