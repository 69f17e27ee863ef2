/*
 * Checks which of chat, call, meeting and cards the service offers under given circumstances. A
 * row of the table names only what differs from a state in which everything is on. `setUp` turns
 * the row into stubbed facades and injects the service; `getOptions` then asks the four checks and
 * joins the names of those that hold into one string. The image viewer, the calls and the store
 * are empty objects, since the checks don't use them.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { firstValueFrom, of } from 'rxjs';
import { VideoCallService } from '@chat/calls/video-call.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { GlobalSettingsFacadeService } from '@core/store/global-settings-facade.service';
import { ImageViewerService } from '@ui/media/image-viewer.service';
import { PersonActionService } from './person-action.service';

/**
 * The base of both the user and the other person, so that a row can switch off one flag for one of
 * them.
 */
const everything = {
  chat_enabled: true,
  accepts_video_calls: true,
  meeting_booking_enabled: true,
  meeting_booking_allowed: true,
  business_cards_enabled: true,
  can_exchange_business_cards: true,
};
const allSettings = { can_chat: true, enable_delegate_video_calls: true, mbookings_enabled: true };

interface Case {
  /** The signed-in person; null for nobody. */
  me?: Partial<typeof everything> | null;
  /**
   * Naming an id here replaces the usual 2; with 1 the other person becomes the user.
   */
  other?: Partial<typeof everything> & { id?: number };
  settings?: Partial<typeof allSettings>;
  attendeesMeet?: boolean;
  experimental?: boolean;
}

/**
 * The default for `me` replaces undefined but not null. A row without `me` thus gets person 1 with
 * everything on, while null makes the stub emit undefined, as when nobody is signed in.
 */
function setUp({ me = {}, settings, attendeesMeet = true, experimental }: Case): PersonActionService {
  // Written in both cases, because localStorage outlives the TestBed and an "on" from one row
  // would still stand in the next.
  localStorage.setItem('experimental-mode', experimental ? 'on' : 'off');
  TestBed.configureTestingModule({
    providers: [
      {
        provide: AuthenticationFacadeService,
        useValue: { getAuthenticatedPerson: () => of(me ? { id: 1, ...everything, ...me } : undefined) },
      },
      {
        provide: AppCoreFacadeService,
        useValue: { getAppSettings: () => of({ ...allSettings, ...settings }) },
      },
      {
        provide: GlobalSettingsFacadeService,
        useValue: { getCanCreateDelegateMeetings: () => of(attendeesMeet) },
      },
      { provide: ImageViewerService, useValue: {} },
      { provide: VideoCallService, useValue: {} },
      { provide: Store, useValue: {} },
    ],
  });
  return TestBed.inject(PersonActionService);
}

async function getOptions(circumstances: Case) {
  const actions = setUp(circumstances);
  // The row's values come last and win over the defaults.
  const person = { id: 2, ...everything, ...circumstances.other };
  const options = {
    chat: actions.canChat(person),
    call: actions.canVideoCall(person),
    meeting: actions.canUseMeetingBooking(person),
    cards: actions.canUseBusinessCards(person),
  };
  const offered: string[] = [];
  for (const [name, isOffered] of Object.entries(options)) {
    // The stubs emit at once and a single time, so the first value is also the final one.
    if (await firstValueFrom(isOffered)) offered.push(name);
  }
  // The names keep the order of the keys in `options`, so an expected string has to list them as
  // chat, call, meeting, cards.
  return offered.join(' ');
}

// Some rows come in pairs to pin down rules that aren't symmetrical: a person who takes no calls
// can't be called, but a user who takes none may still call, and a person who may not book loses
// the meeting only in the experimental mode.
it.each<[string, Case, string]>([
  ['everything on', {}, 'chat call meeting cards'],
  ['nobody signed in', { me: null }, ''],
  ['oneself', { other: { id: 1 } }, ''],
  ['an app without chat', { settings: { can_chat: false } }, 'call meeting cards'],
  ['an app without calls', { settings: { enable_delegate_video_calls: false } }, 'chat meeting cards'],
  ['an app without meetings', { settings: { mbookings_enabled: false } }, 'chat call cards'],
  ['attendees who may not meet each other', { attendeesMeet: false }, 'chat call cards'],
  ['a person who does not chat', { other: { chat_enabled: false } }, 'call meeting cards'],
  ['a user who does not chat', { me: { chat_enabled: false } }, 'call meeting cards'],
  ['a person who takes no calls', { other: { accepts_video_calls: false } }, 'chat meeting cards'],
  ['a user who takes no calls', { me: { accepts_video_calls: false } }, 'chat call meeting cards'],
  ['a user who may not book', { me: { meeting_booking_allowed: false } }, 'chat call cards'],
  ['a person who may not book', { other: { meeting_booking_allowed: false } }, 'chat call meeting cards'],
  [
    'a person who may not book, in the experimental mode',
    { other: { meeting_booking_allowed: false }, experimental: true },
    'chat call cards',
  ],
  ['a person without cards', { other: { can_exchange_business_cards: false } }, 'chat call meeting'],
])('offers what is possible with %s', async (_, circumstances, expected) => {
  expect(await getOptions(circumstances)).toBe(expected);
});
