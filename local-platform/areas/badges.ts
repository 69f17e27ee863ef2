/*
 * Turns a scanned badge into a person and keeps a personal list of the people somebody scanned.
 * The list is one shared array, data.badgeContacts, holding pairs of owner and person ids in the
 * order they were added. Adding and deleting both go through the same removal step, and people
 * leave these routes as public profiles. The lookup, search and name order helpers are exported
 * because the business cards use them too.
 */
import { find, notFound, page } from '../api.ts';
import type { Platform } from '../api.ts';
import type { PlatformData } from '../seed/index.ts';
import type { Person } from '../seed/people.ts';
import { publicProfile } from './people.ts';

/** Whose badge was scanned: it holds a code, or the address of the person's page. */
export function findByBadge({ people }: PlatformData, code: string | null): Person {
  // An address ending in /people/42 yields "42" and is looked up by id. Other text, even such an
  // address with a trailing slash, is compared with badge_code.
  const id = /\/people\/(\d+)$/.exec(code ?? '')?.[1];
  return id ? find(people, id) : find(people, code ?? '', 'badge_code');
}

export function isSearchedFor(query: URLSearchParams, { first_name, last_name, company }: Person): boolean {
  // Joining the fields lets a search run across them, so "ada love" finds Ada Lovelace.
  const text = `${first_name} ${last_name} ${company}`.toLowerCase();
  return text.includes(query.get('search')?.toLowerCase() ?? '');
}

export const byName = (a: Person, b: Person): number =>
  a.first_name.localeCompare(b.first_name) || a.last_name.localeCompare(b.last_name);

export function badges({ app, data }: Platform): void {
  const forget = (me: Person, personId: number): boolean => {
    // The result tells whether a pair was there, which the delete route needs for its not-found
    // answer.
    const index = data.badgeContacts.findIndex(({ owner, person }) => owner === me.id && person === personId);
    if (index >= 0) data.badgeContacts.splice(index, 1);
    return index >= 0;
  };

  app.get('/my-badge/', ({ me }) => ({ ...data.badge, person: me.id }));
  app.get('/badge-scanned/', ({ me, query }) => {
    const person = findByBadge(data, query.get('badge_code'));
    // This compares objects, not ids, so it relies on me being the same object that the lookup
    // returns.
    if (person === me) throw notFound();
    return publicProfile(data, person);
  });

  app.get('/my-contacts/', (call) => {
    const { me, query } = call;
    const contacts = data.badgeContacts
      .filter(({ owner }) => owner === me.id)
      .map(({ person }) => find(data.people, person))
      .filter((person) => isSearchedFor(query, person))
      .reverse();
    // The list is newest first by now; this one ordering value replaces that, and other values
    // leave it alone.
    if (query.get('ordering') === 'first_name,last_name') contacts.sort(byName);
    return page(
      call,
      contacts.map((person) => publicProfile(data, person)),
    );
  });
  app.post<{ person_id: number }>('/my-contacts/', ({ me, body, reply }) => {
    const person = find(data.people, body.person_id);
    // Removing the old pair first keeps a person from appearing twice and moves a repeated scan to
    // the top of the list.
    forget(me, person.id);
    data.badgeContacts.push({ owner: me.id, person: person.id });
    reply.code(201);
    return publicProfile(data, person);
  });
  app.delete('/my-contacts/:id/', ({ me, id }) => {
    if (!forget(me, id())) throw notFound();
  });
}
