/*
 * Checks how a draft becomes a payload, and which kinds of place a configuration offers. The
 * payload cases share one start just after midnight in Berlin, so that the local day and the UTC
 * day differ. The place cases form a table that runs both rule functions on the same
 * configuration.
 */
import { Settings } from 'luxon';
import { MeetingLocationType } from '../meetings.models';
import { convertRecurrenceToString, MeetingRecurrencePattern } from '../recurrence';
import { EMPTY_DRAFT, MeetingDraft, toPayload } from './meeting-draft';
import { getDefaultMeetingType, getMeetingLocationTypeOptions } from './place-rules';

const { Virtual, Physical, VirtualAndPhysical, Company } = MeetingLocationType;

describe('the payload of a meeting', () => {
  // Luxon keeps the zone in a global setting, so it is put back after each test.
  beforeEach(() => (Settings.defaultZone = 'Europe/Berlin'));
  afterEach(() => (Settings.defaultZone = 'system'));

  // Still Sunday, 30 June, in UTC.
  const payload = (changes: Partial<MeetingDraft>) =>
    toPayload(
      { ...EMPTY_DRAFT, ...changes, date: '2041-07-01', time: { start: '00:30', end: '01:00' } },
      undefined,
    );

  // 00:30 on Monday, 1 July in Berlin is 22:30 UTC on Sunday, 30 June. The patterns follow the UTC
  // day: weekly gives weekday 0, monthly day 30, annually 30 6. Taken from the local day, they
  // would hold 1, 1 and 1 7.
  it.each([
    [MeetingRecurrencePattern.Daily, '* * *', 'DAILY'],
    [MeetingRecurrencePattern.WeekDaily, '* * 1-5', 'WEEKDAILY'],
    [MeetingRecurrencePattern.Weekly, '* * 0', 'WEEKLY'],
    [MeetingRecurrencePattern.Monthly, '30 * *', 'MONTHLY'],
    [MeetingRecurrencePattern.Annually, '30 6 *', 'ANNUALLY'],
  ])('repeats "%s" as "%s", which is read back', (recurrence_pattern, sent, name) => {
    expect(payload({ recurrence_pattern })).toMatchObject({ recurrence_pattern: sent, is_recurring: true });
    expect(convertRecurrenceToString(sent)).toBe(`MEETINGS_RECURS_${name}`);
  });

  it.each([
    [Physical, { location_id: 2, suggested_meeting_place: 'Quay' }],
    [Virtual, { virtual: true, virtual_platform: 'QS', mingla_room_id: 7 }],
    [Company, { use_company_location: true }],
  ])('names only the place of the kind %s', (meeting_type, expected) => {
    // The draft holds several places at once. Spread last, expected replaces the blanks of its own
    // kind, so a value left over from another kind fails the test.
    expect(
      payload({ meeting_type, location_id: 2, suggested_meeting_place: 'Quay', virtual_meeting_place: 7 }),
    ).toMatchObject({
      location_id: null,
      suggested_meeting_place: null,
      virtual: false,
      virtual_platform: null,
      mingla_room_id: null,
      use_company_location: false,
      ...expected,
    });
  });
});

describe('the kinds of place', () => {
  // The columns are meeting_type, use_company_location, isCompany, the kinds offered and the
  // default. In the last row no type is set: Physical is out for an exhibitor, Virtual and Company
  // remain, and the default is null.
  it.each([
    [VirtualAndPhysical, false, false, [Physical, Virtual], Physical],
    [VirtualAndPhysical, false, true, [Physical, Virtual, Company], Physical],
    [VirtualAndPhysical, true, true, [Virtual, Company], Company],
    [Physical, false, false, [], Physical],
    [Physical, false, true, [Physical, Company], Physical],
    [Physical, true, true, [], Company],
    [Virtual, false, false, [], Virtual],
    [Virtual, false, true, [], Virtual],
    [Virtual, true, true, [Virtual, Company], Virtual],
    [undefined, false, true, [Virtual, Company], null],
  ])(
    '%s, at the stand: %s, with an exhibitor: %s',
    (meeting_type, use_company_location, isCompany, kinds, first) => {
      const config = {
        meeting_type,
        use_company_location,
        delegate_to_delegate: true,
        delegate_to_exhibitor: true,
      };
      expect(getMeetingLocationTypeOptions(config, isCompany)).toEqual(kinds);
      expect(getDefaultMeetingType(config, isCompany)).toBe(first);
    },
  );
});
