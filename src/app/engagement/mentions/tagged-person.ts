import { Person } from '@people/people.models';

/** Somebody who is mentioned in a text. */
export type TaggedPerson = Pick<Person, 'id' | 'first_name' | 'last_name'>;

/** As they stand in a text, with a blank between them. Not everybody has both. */
export const getWrittenNames = ({ first_name, last_name }: TaggedPerson): string[] =>
  [first_name, last_name].filter(Boolean);
