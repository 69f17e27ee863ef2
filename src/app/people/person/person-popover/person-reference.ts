import { PersonSummary } from '@people/people.models';

/** A person of whom at least the id is known. A mention in a text gives it as text. */
export type PersonReference = Omit<PersonSummary, 'id'> & { id: number | string };

/** Nothing for a text that isn't an id. */
export function getPersonId({ id }: PersonReference): number | undefined {
  return /^\d+$/.test(`${id}`) ? Number(id) : undefined;
}
