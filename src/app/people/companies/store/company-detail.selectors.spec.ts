/*
 * Checks which buttons a company's page offers, and in which order, by running the actionButtons
 * selector on a hand-made state. Each case changes a few values of a common setup, and the buttons
 * that are left show what those values govern.
 */
import { CompanyButtonType } from '../companies.models';
import { CompanyDetailSelectors } from './company-detail.selectors';

/**
 * Person 1 looks at a company whose main representative is person 2. That the company's id is 1
 * too has no effect, as the chat check compares the person with main_representative.
 */
const everythingOn = {
  company: { id: 1, email: 'hello@example.org', main_representative: 2, representatives: [{ id: 2 }] },
  page: { companyFieldVisibility: { email: true }, hasBookableRepresentatives: true },
  me: {
    id: 1,
    chat_enabled: true,
    meeting_booking_enabled: true,
    meeting_booking_allowed: true,
    business_cards_enabled: true,
    can_exchange_business_cards: true,
  },
  settings: { can_chat: true, mbookings_enabled: true },
  config: { delegate_to_exhibitor: true },
};

type Changes = Partial<Record<keyof typeof everythingOn, object>>;

/**
 * Changes are merged one level deep: a changed companyFieldVisibility replaces the whole record,
 * while hasBookableRepresentatives beside it keeps its value.
 */
function getButtons(changes: Changes) {
  const read = (key: keyof Changes) => ({ ...everythingOn[key], ...changes[key] });
  return CompanyDetailSelectors.actionButtons({
    companyDetailPage: { ...read('page'), company: read('company') },
    authentication: { authenticatedPerson: read('me') },
    appCore: { appSettings: read('settings') },
    globalSettings: { meetingBookingConfig: read('config') },
  }).map(({ type }) => type);
}

describe("a company's buttons", () => {
  const {
    email,
    mainRepresentativeChat: chat,
    scheduleMeeting: meet,
    leaveBusinessCard: card,
  } = CompanyButtonType;

  // The first case keeps all four buttons, since the selector doesn't read can_chat. Person 2 is
  // the main representative and so loses the chat, but keeps the card.
  it.each<[Changes, CompanyButtonType[]]>([
    [{ settings: { can_chat: false } }, [email, chat, meet, card]],
    [{ page: { companyFieldVisibility: {} } }, [chat, meet, card]],
    [{ company: { email: '', main_representative: null } }, [meet]],
    [{ me: { id: 2 } }, [email, meet, card]],
    [{ me: { chat_enabled: false, can_exchange_business_cards: false } }, [email, meet]],
    [{ me: { meeting_booking_allowed: false } }, [email, chat, card]],
    [{ company: { representatives: [] } }, [email, chat, card]],
    [{ page: { hasBookableRepresentatives: false } }, [email, chat, card]],
    [{ config: { delegate_to_exhibitor: false } }, [email, chat, card]],
  ])('with %j', (changes, buttons) => {
    expect(getButtons(changes)).toEqual(buttons);
  });
});
