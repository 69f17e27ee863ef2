/*
 * Checks which entries the menus of upcoming and sent meetings offer to owners and invitees, and
 * in which order. The table compares actions; the last case compares labels, since an occurrence
 * and a whole series can share an action.
 */
import { Meeting } from '../meetings.models';
import { getPendingMenu, getUpcomingMenu } from './card-menus';

/**
 * Ids count from 1, so the first person is the owner in the cases below.
 */
const people = (...allowed: boolean[]) =>
  allowed.map((meeting_booking_allowed, index) => ({
    id: index + 1,
    meeting_booking_allowed,
    response: 'ACCEPTED' as const,
  }));

describe('the menu of a card', () => {
  // A row gives its name, the menu function, the viewer's id, what differs from a plain meeting of
  // two, and the expected actions.
  it.each<[string, typeof getUpcomingMenu, number, Partial<Meeting>, string]>([
    ['the owner', getUpcomingMenu, 1, {}, 'editMeeting cancelMeeting'],
    ['the one invitee', getUpcomingMenu, 2, {}, 'cancelMeeting'],
    ['one of a group', getUpcomingMenu, 2, { invited_users: people(true, true, true) }, ''],
    [
      'the owner of a series',
      getUpcomingMenu,
      1,
      { recurrence_parent_id: 4 },
      'editMeeting editSeries cancelMeeting cancelSeries',
    ],
    [
      'the invitee of a mere pattern',
      getUpcomingMenu,
      2,
      { recurrence_pattern: '* * *' },
      'declineMeeting declineSeries',
    ],
    [
      'who waits for somebody who has left',
      getPendingMenu,
      1,
      { invited_users: people(true, false) },
      'cancelMeeting',
    ],
    ['who has sent a series', getPendingMenu, 1, { is_recurring: true }, 'editMeeting cancelMeeting'],
  ])('for %s', (_, getMenu, viewingAs, changes, expected) => {
    // The owner's id is text here and a number in the last case, while the viewer's is a number:
    // both forms have to be recognised.
    const meeting = { owner_id: '1', invited_users: people(true, true), ...changes } as Meeting;
    // Joined into one text, the actions are checked for order too, and an empty menu gives an
    // empty text.
    expect(
      getMenu(meeting, viewingAs)
        .map(({ action }) => action)
        .join(' '),
    ).toBe(expected);
  });

  it('says that it changes one occurrence where the sent list holds just that', () => {
    const meeting = { owner_id: 1, recurrence_parent_id: 4, invited_users: people(true, true) } as Meeting;
    expect(getPendingMenu(meeting, 1).map(({ label }) => label)).toEqual([
      'MEETINGS_EDIT_OCCURRENCE',
      'MEETINGS_CANCEL_OCCURRENCE',
    ]);
  });
});
