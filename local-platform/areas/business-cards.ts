/*
 * Lets people exchange business cards, keep notes on them and download them as vCards. A record in
 * data.cardRequests says that a holder has the card of a sender, and its state is submitted,
 * accepted or returned. Records are added in handOver alone, which the exchange, scan and accept
 * routes share. The card itself isn't stored in the record: it is built from the sender's current
 * profile and design whenever a request is shown. Designs live in data.cardDesigns and come into
 * being on first use.
 */
import { find, forbidden, listParameter, nextId, notFound, page, pick } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { privateChannel } from '../logins.ts';
import { defaultCardDesign } from '../seed/business-cards.ts';
import type { CardDesign, CardRequest } from '../seed/business-cards.ts';
import type { Person } from '../seed/people.ts';
import { byName, findByBadge, isSearchedFor } from './badges.ts';
import { publicProfile } from './people.ts';

/**
 * The keys of a default design double as the list of fields that a change of my card may set.
 */
const DESIGN_FIELDS = Object.keys(defaultCardDesign()) as (keyof CardDesign)[];

function vCard({ first_name, last_name, company, job_title, phone, email }: Person, notes: string): string {
  // Backslashes, commas and semicolons are escaped before line breaks. The other way round, the
  // backslash of a new \n would itself be doubled. "Pier 1, Hall 2" becomes "Pier 1\, Hall 2".
  const text = (value: string) => value.replaceAll(/[\\,;]/g, '\\$&').replaceAll(/\r?\n/g, '\\n');
  const fields = {
    FN: `${first_name} ${last_name}`,
    ORG: company,
    TITLE: job_title,
    TEL: phone,
    EMAIL: email,
    NOTE: notes,
  };
  // Fields without a value get no line. The last entry ends with its own line break, so several
  // cards can be joined without a separator.
  return [
    'BEGIN:VCARD',
    'VERSION:3.0',
    `N:${text(last_name)};${text(first_name)};;;`,
    ...Object.entries(fields).flatMap(([name, value]) => (value ? `${name}:${text(value)}` : [])),
    'END:VCARD\r\n',
  ].join('\r\n');
}

export function businessCards({ app, data, publish }: Platform): void {
  // The default is stored as well as returned, so a later Object.assign on the result changes the
  // saved design.
  const designOf = ({ id }: Person) => (data.cardDesigns[id] ??= defaultCardDesign());
  const senderOf = ({ sender }: CardRequest) => find(data.people, sender);
  // Newest first. The filter makes a new array, so reversing it leaves the stored order as it is.
  const heldBy = (me: Person) => data.cardRequests.filter(({ holder }) => holder === me.id).reverse();
  // Searching among the caller's own cards keeps the routes below from touching a card that
  // somebody else holds.
  const held = ({ me, id }: Pick<Call, 'me' | 'id'>) => find(heldBy(me), id());
  // Needs the stored object itself: for a copy indexOf gives -1, and splice would then take out
  // the last request.
  const remove = (request: CardRequest) =>
    void data.cardRequests.splice(data.cardRequests.indexOf(request), 1);

  /** A card that was handed over has the phone number and the e-mail address that its design shows. */
  const cardOf = (person: Person, isHandedOver = true) => {
    const design = designOf(person);
    // With profile_fields holding "email" but not "phone", a card that was handed over gains the
    // e-mail address alone.
    const shown = (['phone', 'email'] as const).filter((field) => design.profile_fields.includes(field));
    const { socialinfo: social, ...profile } = publicProfile(data, person);
    return { design, social, profile: { ...profile, ...(isHandedOver && pick(person, shown)) } };
  };
  const withCard = (request: CardRequest) => ({ ...request, card: cardOf(senderOf(request)) });

  /** Nobody holds the same card twice, and a contact doesn't become a request again. */
  const handOver = (sender: Person, holder: Person, state: CardRequest['state'], message = '') => {
    const known = heldBy(holder).find((request) => request.sender === sender.id);
    // An accepted or returned card comes back unchanged, so the state and message passed in have
    // no effect on it.
    if (known && known.state !== 'submitted') return known;
    // A submitted request is replaced under its own id. If request 5 is pending and its holder
    // scans the sender's badge, a new record 5 with state accepted goes to the end of the array,
    // and so to the top of the holder's list.
    const id = known?.id ?? nextId(data.cardRequests);
    if (known) remove(known);
    const request = { id, sender: sender.id, holder: holder.id, state, message, notes: '' };
    data.cardRequests.push(request);
    return request;
  };
  // The holder of the request is the one who hears of it, and the event name is repeated inside
  // the payload.
  const announce = (appName: string, name: string, request: CardRequest) =>
    publish(privateChannel(appName, request.holder), name, { event_type: name, request: withCard(request) });

  app.get('/business-cards/', () => defaultCardDesign());
  app.get('/business-cards/settings/', () => data.cardSettings);
  app.get('/me/my-card/', ({ me }) => designOf(me));
  app.patch<CardDesign>('/me/my-card/', ({ me, body }) =>
    Object.assign(designOf(me), pick(body, DESIGN_FIELDS)),
  );

  app.get('/peoples/:id/business-card-public/', ({ id }) => cardOf(find(data.people, id()), false));
  app.post<{ message: string }>('/peoples/:id/exchange-cards/', ({ me, id, body, app: { url_name } }) => {
    const receiver = find(data.people, id());
    if (!me.can_exchange_business_cards) throw forbidden();
    const request = handOver(me, receiver, 'submitted', body.message);
    // If the receiver already holds this card, handOver returns the older accepted or returned
    // record, and no event goes out.
    if (request.state === 'submitted') announce(url_name, 'business_card_request_sent', request);
  });
  app.get('/business-cards/scan/', ({ me, query }) => {
    const person = findByBadge(data, query.get('code'));
    if (person === me) throw notFound();
    // The scanned person counts as the sender and the scanner as the holder. The card is accepted
    // at once and nothing is published.
    return withCard(handOver(person, me, 'accepted'));
  });

  app.get('/me/business-cards/requests/', (call) => {
    const { me, query } = call;
    // Both parameters add to one list of states, and a request is shown when its state is in that
    // list.
    const states = [...listParameter(query, 'state'), ...listParameter(query, 'state_in')];
    const requests = heldBy(me).filter(
      (request) => states.includes(request.state) && isSearchedFor(query, senderOf(request)),
    );
    if (query.get('ordering') === 'submitted_by__first_name') {
      requests.sort((a, b) => byName(senderOf(a), senderOf(b)));
    }
    return page(call, requests.map(withCard));
  });
  app.post('/me/business-cards/requests/:id/accept/', (call) => {
    const request = held(call);
    const sender = senderOf(request);
    // Accepting works in both directions. When person 2 accepts request 5 from person 1, person 1
    // first gets the card of person 2 as returned and is told so. Then request 5 is rebuilt as
    // accepted, with its message passed along because handOver would otherwise leave it blank.
    announce(call.app.url_name, 'business_card_request_accepted', handOver(call.me, sender, 'returned'));
    return withCard(handOver(sender, call.me, 'accepted', request.message));
  });
  // Declining deletes the request without telling the sender, who may then submit a new one.
  app.post('/me/business-cards/requests/:id/decline/', (call) => remove(held(call)));
  // Notes are the one field a holder can change; the assignment writes to the stored request.
  app.patch<CardRequest>('/me/business-cards/requests/:id/', (call) =>
    withCard(Object.assign(held(call), pick(call.body, ['notes']))),
  );
  app.delete('/me/business-cards/requests/:id/', (call) => remove(held(call)));

  const download = ({ reply }: Call, requests: CardRequest[]) => {
    reply.type('text/vcard');
    return requests
      .map((request) => {
        const sender = senderOf(request);
        return vCard({ ...sender, ...pick(cardOf(sender).profile, ['phone', 'email']) }, request.notes);
      })
      .join('');
  };
  // Requests still waiting for an answer stay out of the combined file.
  app.get('/me/business-cards/download/', (call) =>
    download(
      call,
      heldBy(call.me).filter(({ state }) => state !== 'submitted'),
    ),
  );
  app.get('/me/business-cards/download/:id/', (call) => download(call, [held(call)]));
}
