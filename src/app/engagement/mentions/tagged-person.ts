import { Person } from '@people/people.models';

/** Somebody who is mentioned in a text. */
export type TaggedPerson = Pick<Person, 'id' | 'first_name' | 'last_name'>;
