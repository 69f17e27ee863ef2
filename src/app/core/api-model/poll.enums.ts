/*
 * The types of polls and the orders of display, each as constant and type.
 */
import { EnumValue } from './enum';

export const PollTypeEnum = {
  Text: 'text',
  Choice: 'choice',
  Rating: 'rating',
} as const;
export type PollTypeEnum = EnumValue<typeof PollTypeEnum>;

export const DisplayOrderEnum = {
  Date: 'date',
  Votes: 'votes',
} as const;
export type DisplayOrderEnum = EnumValue<typeof DisplayOrderEnum>;
