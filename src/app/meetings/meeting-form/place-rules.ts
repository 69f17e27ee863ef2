/*
 * Derives from the event's configuration which kinds of place the form offers and which one it
 * starts with. An empty list of options means that there is nothing to choose, and the default
 * then stands, so the two functions have to be changed together. The results depend on the
 * arguments alone.
 */
import { MeetingBookingConfig } from '@core/store/global-settings.models';
import { MeetingLocationType } from '../meetings.models';

const { Virtual, Physical, VirtualAndPhysical, Company } = MeetingLocationType;

type PlaceConfig = Pick<
  MeetingBookingConfig,
  'use_company_location' | 'delegate_to_delegate' | 'delegate_to_exhibitor'
> & { meeting_type?: MeetingLocationType };

const allowsInPerson = ({ meeting_type }: PlaceConfig) =>
  meeting_type === Physical || meeting_type === VirtualAndPhysical;

/** The kinds of place to choose among; none where the event leaves no choice. */
export function getMeetingLocationTypeOptions(
  config: PlaceConfig,
  isCompany: boolean,
): MeetingLocationType[] {
  if (hasSingleLocationOption(config, isCompany)) return [];
  // With use_company_location on, Company takes the place of Physical for an exhibitor. For
  // attendees an unset meeting_type still allows both Physical and Virtual.
  const physical = isCompany
    ? !config.use_company_location && allowsInPerson(config)
    : config.meeting_type !== Virtual;
  return [
    ...(physical ? [Physical] : []),
    ...(config.meeting_type !== Physical ? [Virtual] : []),
    ...(isCompany ? [Company] : []),
  ];
}

export const showsCompanyLocation = (config: PlaceConfig, isCompany: boolean): boolean =>
  config.delegate_to_exhibitor &&
  (config.meeting_type === Physical || (config.meeting_type === VirtualAndPhysical && isCompany));

export function getDefaultMeetingType(config: PlaceConfig, isCompany: boolean): MeetingLocationType | null {
  const { meeting_type, use_company_location, delegate_to_delegate, delegate_to_exhibitor } = config;
  if (!isCompany) {
    const isSetUp = use_company_location || delegate_to_delegate || delegate_to_exhibitor;
    // A virtual event with none of the three switches on falls back to Physical.
    return meeting_type === Virtual && isSetUp ? Virtual : Physical;
  }
  if (allowsInPerson(config)) return use_company_location ? Company : Physical;
  // Null is left for an exhibitor when the event is neither in person nor virtual, as with an
  // unset meeting_type.
  return meeting_type === Virtual ? Virtual : null;
}

function hasSingleLocationOption(config: PlaceConfig, isCompany: boolean): boolean {
  const {
    use_company_location: atStand,
    delegate_to_delegate: attendees,
    delegate_to_exhibitor: exhibitors,
  } = config;
  // A Physical event with use_company_location on gives an exhibitor meeting no choice, and
  // getDefaultMeetingType then answers Company. VirtualAndPhysical and an unset type always leave
  // a choice.
  switch (config.meeting_type) {
    case Physical:
      return isCompany ? atStand : attendees || (atStand && exhibitors);
    case Virtual:
      return !atStand && (isCompany ? exhibitors : attendees);
    default:
      return false;
  }
}
