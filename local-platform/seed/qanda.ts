/*
 * Builds the demo Q&A boards, the module that shows some of them and the questions asked on them.
 * The parts are joined by plain numbers: the first field of a question row has to be the id of a
 * board, and so do the entries in the module's list. Questions are written as short tuples and
 * expanded into full records, whose ids and times follow from their place in the list, so a row
 * inserted in the middle renumbers those after it.
 */
import type { SeedContext } from './context.ts';

export interface Qanda {
  id: number;
  name: string;
  answers_enabled: boolean;
  allowed_to_answer: number[];
  voting_enabled: boolean;
  display_vote_count: boolean;
  display_names: boolean;
  display_company_name: boolean;
  display_date: boolean;
  display_on_mobile: boolean;
}

export interface QandaQuestion {
  id: number;
  qanda: number;
  text: string;
  asked_by: number | null;
  anonymous_id: string | null;
  created: string;
  num_votes: number;
  answers: { id: number; text: string; author: number; date_created: string }[];
}

export interface QandaVote {
  question: number;
  person: number | null;
  anonymous_id: string | null;
}

export function createQandas(): Qanda[] {
  // The overrides are spread last, so a board states just what differs from the defaults. Here
  // that is the list of people on board 1; the other boards keep an empty one.
  const qanda = (id: number, name: string, more: Partial<Qanda> = {}): Qanda => ({
    id,
    name,
    answers_enabled: true,
    allowed_to_answer: [],
    voting_enabled: true,
    display_vote_count: true,
    display_names: true,
    display_company_name: true,
    display_date: true,
    display_on_mobile: true,
    ...more,
  });
  return [
    qanda(1, 'Who pays for the new grid?', { allowed_to_answer: [1, 6, 21, 34] }),
    qanda(2, 'Ask the harbour pilots'),
    qanda(3, 'Questions for the organisers'),
    qanda(4, 'Questions for the poster authors'),
  ];
}

export const createQandaModules = () => [
  { id: 10, display: 'specific', qandas: [3, 1], qanda_ordering: { order_by: 'custom', fields: [] } },
];

type Plan = [qanda: number, asker: number | null, votes: number, text: string, answers?: [number, string][]];

const QUESTIONS: Plan[] = [
  [
    2,
    14,
    23,
    'How do you get on board a moving ship in a storm?',
    [
      [12, 'By a rope ladder, on the sheltered side. Above force eight we come by helicopter.'],
      [31, 'There is a good film about it at https://example.org/pilot-ladder'],
      [14, 'Thank you. I will never complain about my commute again.'],
      [40, 'Nor will I 🙂'],
    ],
  ],
  [2, 2, 11, 'Who has the last word on the bridge, the pilot or the captain?'],
  [2, null, 6, 'Will ships find their own way into port in ten years?'],
  [2, 26, 1, 'Which of our instruments would you most like to see improved?'],
  [
    3,
    19,
    9,
    'Will the slides be shared afterwards?',
    [[6, 'Yes, under Documents, on the evening of each day.']],
  ],
  [3, null, 4, 'Is there somewhere to leave a suitcase on the last day?'],
  [3, 33, 0, 'Could there be a quiet room for calls next year?'],
];

/**
 * Row 0 becomes question 1 at an offset of -20 minutes, with answers 10 to 13 at -18 to -15, so a
 * first answer comes two minutes after its question. Answer ids stay unique up to ten per
 * question: an eleventh on question 1 would get 20, the first id of question 2. A null asker gets
 * a visitor id from the row's index, such as visitor-2 for the third row.
 */
export const createQandaQuestions = ({ at }: SeedContext): QandaQuestion[] =>
  QUESTIONS.map(([qanda, asked_by, num_votes, text, answers = []], index) => ({
    id: index + 1,
    qanda,
    text,
    asked_by,
    anonymous_id: asked_by ? null : `visitor-${index}`,
    created: at({ minutes: index * 2 - 20 }),
    num_votes,
    answers: answers.map(([author, answer], place) => ({
      id: (index + 1) * 10 + place,
      text: answer,
      author,
      date_created: at({ minutes: index * 2 + place - 18 }),
    })),
  }));
