/*
 * Gives each person a card design and fills the first person's collection with cards from others.
 * Designs and logos follow from the owner's id, so the same people get the same looks on each run.
 * The requests draw on people with business cards enabled and put settled contacts before open
 * requests.
 */
import type { SeedContext } from './context.ts';
import type { Person } from './people.ts';

export interface CardDesign {
  profile_fields: string[];
  social_fields: string[];
  background: string | null;
  company_logo: string | null;
  custom_background: string | null;
  custom_card_color: string | null;
  custom_text_color: string | null;
}

/** The card of `sender` in the hands of `holder`. It is "returned" where the holder's own was accepted. */
export interface CardRequest {
  id: number;
  sender: number;
  holder: number;
  state: 'submitted' | 'accepted' | 'returned';
  message: string;
  notes: string;
}

export const defaultCardDesign = (): CardDesign => ({
  profile_fields: ['title', 'first_name', 'last_name', 'job_title', 'company', 'phone', 'email', 'website'],
  social_fields: ['linkedin', 'instagram'],
  background: 'navy',
  company_logo: null,
  custom_background: null,
  custom_card_color: null,
  custom_text_color: null,
});

export const createCardSettings = ({ picture }: SeedContext) => ({
  custom_card_design_enabled: true,
  custom_app_background: picture('cards/shared-dusk'),
});

/** By the id of their owner. */
export function createCardDesigns({ picture }: SeedContext, people: Person[]): Record<number, CardDesign> {
  // Picked by the remainder of the owner's id by seven: person 1 gets teal, person 3 the custom
  // colours, person 7 navy.
  const looks: Partial<CardDesign>[] = [
    { background: 'navy' },
    { background: 'teal' },
    { background: 'purple' },
    { background: null, custom_card_color: '#f4d35e', custom_text_color: '#27231a' },
    { background: 'blue' },
    { background: 'red' },
    { background: 'app' },
  ];
  return Object.fromEntries(
    people.map(({ id, company }) => {
      const company_logo = id % 3 === 1 ? picture(`logos/${company}`) : null;
      return [id, { ...defaultCardDesign(), ...looks[id % looks.length], company_logo }];
    }),
  );
}

/** The oldest first. Ann has more contacts than fit on two pages, and three requests. */
export function createCardRequests(people: Person[]): CardRequest[] {
  const senders = people.filter(({ id, business_cards_enabled }) => id > 20 && business_cards_enabled);
  const messages = [
    '',
    'We are looking for partners for a pilot next spring. Shall we stay in touch?',
    'Lovely to meet you at the coffee stand!',
  ];
  const contacts = 23;
  // With enough senders this makes 26 cards. Indexes 0 to 22 are contacts, accepted when even and
  // returned when odd; 23 to 25 are open requests and take the three messages in turn. For a
  // contact the message index is negative, finds nothing and falls back to the empty text. With
  // fewer senders the open requests are the first to go missing.
  return senders.slice(0, contacts + messages.length).map(({ id }, index) => ({
    id: index + 1,
    sender: id,
    holder: 1,
    state: index >= contacts ? 'submitted' : index % 2 ? 'returned' : 'accepted',
    message: messages[index - contacts] ?? '',
    notes: index === contacts - 1 ? 'Send the slides after the keynote.' : '',
  }));
}
