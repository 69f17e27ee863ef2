import { EnumValue } from '@core/api-model/enum';
import { BusinessCard } from '../business-cards.models';

/** A card that has reached the signed-in person: a request until they accept it, then a contact. */
export interface BusinessCardRequest {
  id: number;
  message: string;
  /** The holder's own. */
  notes: string;
  card: BusinessCard;
}

export const UserBusinessCardsContactsOrdering = {
  MostRecent: '',
  Alphabetical: 'submitted_by__first_name',
} as const;
export type UserBusinessCardsContactsOrdering = EnumValue<typeof UserBusinessCardsContactsOrdering>;

export interface ContactsQuery {
  search: string;
  ordering: UserBusinessCardsContactsOrdering;
}
