/*
 * Derives what a company's page shows from the company's state, the signed-in person, the app's
 * settings and the meeting configuration. The display flags are worked out first, and the action
 * buttons build on them and on the id to meet, so that a field and its button follow the same
 * rule. The selectors are memoised and compute anew only when an input changes. Without a company
 * they give undefined or an empty list.
 */
import { createSelector } from '@ngrx/store';
import { AuthenticationSelectors } from '@core/login/store/authentication.reducer';
import { selectAppSettings } from '@core/store/app-core.reducer';
import { globalSettingsFeature } from '@core/store/global-settings.reducer';
import { CustomFieldsBuilder, hasContent } from '@people/custom-fields-builder';
import { ActionPopoverType } from '@people/person/action-popover/action-popover-type';
import { Company, CompanyActionButton, CompanyButtonType, CompanyFieldDisplay } from '../companies.models';
import { isFieldShown } from '../is-field-shown';
import { companyDetailFeature } from './company-detail.reducer';

const { selectCompany, selectCompanyFieldVisibility, selectHasBookableRepresentatives } =
  companyDetailFeature;

/**
 * The chat flag doesn't depend on the visibility record. It needs a main representative, a
 * signed-in person with chat enabled, and that the two differ: with main_representative 2, person
 * 1 gets the chat and person 2 doesn't.
 */
const fieldDisplay = createSelector(
  selectCompany,
  selectCompanyFieldVisibility,
  AuthenticationSelectors.selectAuthenticatedPerson,
  (company, visibility, me): CompanyFieldDisplay | undefined => {
    if (!company) return undefined;
    const isShown = (field: keyof Company) => isFieldShown(company, visibility, field);
    return {
      name: isShown('company_name'),
      about: isShown('about'),
      location: isShown('location'),
      address: isShown('address'),
      phoneNumber: isShown('phone_number'),
      email: isShown('email'),
      website: isShown('website'),
      representatives: isShown('representatives'),
      groups: isShown('groups'),
      mainRepresentativeChat:
        !!company.main_representative && !!me?.chat_enabled && me.id !== company.main_representative,
    };
  },
);

/** The company's id, where the user may book a meeting with it as long as one of its people takes any. */
const companyIdToMeet = createSelector(
  selectCompany,
  AuthenticationSelectors.selectAuthenticatedPerson,
  selectAppSettings,
  globalSettingsFeature.selectMeetingBookingConfig,
  (company, me, settings, config) =>
    settings?.mbookings_enabled &&
    config?.delegate_to_exhibitor &&
    me?.meeting_booking_enabled &&
    me.meeting_booking_allowed &&
    company?.representatives?.length
      ? company.id
      : undefined,
);

/**
 * Each place in the array holds a button or something falsy, which the filter at the end takes
 * out. The order of the array is therefore the order of the buttons.
 */
const actionButtons = createSelector(
  selectCompany,
  fieldDisplay,
  AuthenticationSelectors.selectAuthenticatedPerson,
  companyIdToMeet,
  selectHasBookableRepresentatives,
  (company, display, me, idToMeet, hasBookableRepresentatives): CompanyActionButton[] => {
    if (!company || !display) return [];
    // The id is compared with undefined, so an id of 0 would still count. The id alone isn't
    // enough: it tells that the company has representatives, while the second flag tells that some
    // of them can be booked.
    const canMeet = idToMeet !== undefined && hasBookableRepresentatives;
    // Unlike the chat, the card doesn't ask whether the viewer is the main representative.
    const canLeaveCard =
      !!company.main_representative && !!me?.business_cards_enabled && me.can_exchange_business_cards;
    return [
      display.email && {
        type: CompanyButtonType.email,
        text: 'COMPANIES_COMPANY_BUTTONS_EMAIL',
        icon: 'email',
        popover: ActionPopoverType.Email,
        popoverContent: company.email,
      },
      display.mainRepresentativeChat && {
        type: CompanyButtonType.mainRepresentativeChat,
        text: 'COMPANIES_COMPANY_BUTTONS_CHAT',
        icon: 'message',
      },
      display.website && {
        type: CompanyButtonType.website,
        text: 'COMPANIES_COMPANY_BUTTONS_WEBSITE',
        icon: 'language',
        popover: ActionPopoverType.Website,
        popoverContent: company.website,
      },
      display.phoneNumber && {
        type: CompanyButtonType.phoneNumber,
        text: 'COMPANIES_COMPANY_BUTTONS_PHONE_NUMBER',
        icon: 'phone',
        popover: ActionPopoverType.Phone,
        popoverContent: company.phone_number,
      },
      canMeet && {
        type: CompanyButtonType.scheduleMeeting,
        text: 'COMPANIES_COMPANY_BUTTONS_MEETING',
        icon: 'event',
      },
      canLeaveCard && {
        type: CompanyButtonType.leaveBusinessCard,
        text: 'COMPANIES_COMPANY_BUTTONS_BUSINESS_CARD',
        icon: 'badge',
      },
    ].filter((button) => !!button);
  },
);

/**
 * A social link needs a true value under its site in the visibility record, so a site without an
 * entry stays hidden. Custom fields are built with false for the own profile, which lets through
 * only those displayed to everyone; hasContent then drops groups with no visible field and single
 * fields without a value.
 */
export const CompanyDetailSelectors = {
  company: selectCompany,
  title: createSelector(selectCompany, (company) => company?.company_name),
  fieldDisplay,
  companyIdToMeet,
  actionButtons,
  socialInfo: createSelector(selectCompany, selectCompanyFieldVisibility, (company, visibility) =>
    (company?.socialinfo ?? []).filter(({ site }) => visibility[site]),
  ),
  customFields: createSelector(selectCompany, (company) =>
    CustomFieldsBuilder(company?.custom_values ?? [], false).filter(hasContent),
  ),
};
