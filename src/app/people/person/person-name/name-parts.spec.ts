/*
 * Runs getNameParts over a table of visibility records and exclusions and compares the joined
 * texts with the expected name.
 */
import { PeopleVisibility } from '@people/people.models';
import { getNameParts } from './name-parts';

const ann = { title: 'Dr', first_name: 'Ann', last_name: 'Archer', pronouns: 'she/her' };
const everything = { title: true, first_name: true, last_name: true, pronouns: true };

// "Archer" stays in the fourth row although last_name is excluded, since only the title and the
// pronouns heed the exclusions.
it.each([
  { visible: everything, excludes: [], name: 'Dr Ann Archer (she/her)' },
  { visible: { ...everything, last_name: false }, excludes: [], name: 'Dr Ann (she/her)' },
  { visible: { first_name: true }, excludes: [], name: 'Ann' },
  { visible: everything, excludes: ['pronouns', 'last_name'], name: 'Dr Ann Archer' },
  { visible: undefined, excludes: [], name: '' },
])('shows "$name" where $visible may be seen and $excludes is left out', ({ visible, excludes, name }) => {
  // The cast lets a row give just some of the fields, as the third does.
  const parts = getNameParts(ann, visible as PeopleVisibility | undefined, excludes);

  expect(parts.map(({ text }) => text).join(' ')).toBe(name);
});
