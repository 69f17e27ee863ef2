/*
 * Lists, searches and shows people, and exports the views of a person that other areas reuse. A
 * list request runs through matching, page, publicProfile and shape in that order, so the filters
 * see the full record while the answer carries the reduced one. A single profile skips the search
 * and also hands shape functions for expanded custom values and documents.
 */
import { find, listParameter, page, shape } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import type { PlatformData } from '../seed/index.ts';
import type { Person } from '../seed/people.ts';

/** A person with records in place of the ids of tags. */
export function withTags(data: PlatformData, person: Person) {
  // The result follows the order of data.peopleTags, not that of the ids, and an id without a tag
  // is dropped.
  const tags = (ids: number[]) => data.peopleTags.filter(({ id }) => ids.includes(id));
  return { ...person, tags: tags(person.tags), user_tags: tags(person.user_tags) };
}

/** What others see of a person. */
export function publicProfile(data: PlatformData, person: Person) {
  // What is named here is taken out of profile and so stays private. A new field on Person is
  // shown to others unless it is added to this list.
  const {
    show_email,
    show_phone,
    show_in_people_modules: _hidden,
    peoplegroups: _groups,
    in_app_notification_preference: _sound,
    receive_automated_emails: _emails,
    timezone_preference: _timezone,
    mute_feedposts_from: _muted,
    badge_code: _badge,
    is_staff: _staff,
    personal_agenda: _agenda,
    waiting_list_agendas: _waiting,
    ...profile
  } = withTags(data, person);
  // Hidden details become an empty string or list, so the fields stay present whatever the person
  // has chosen.
  return {
    ...profile,
    email: show_email ? profile.email : '',
    phone: show_phone ? profile.phone : '',
    device_ids: person.appear_offline ? [] : profile.device_ids,
    socialinfo: data.socialInfo
      .filter(({ profile: owner }) => owner === person.id)
      .map(({ site, info }) => ({ site, info })),
    custom_values: customValues(data, 'people', person.id).map(({ uuid }) => uuid),
  };
}

/**
 * The object id is stored as text, so the number is converted first: 12 matches '12'.
 */
export const customValues = (data: PlatformData, contentType: string, id: number) =>
  data.customValues.filter(
    ({ content_type, object_id }) => content_type === contentType && object_id === String(id),
  );

/** The values of one person's or company's custom fields, each with its field and the field's group. */
export const expandedCustomValues = (data: PlatformData, contentType: string, id: number) =>
  customValues(data, contentType, id).map((value) => {
    const field = find(data.customFields, value.custom_field, 'uuid');
    // The link runs from the group to its fields, so the group is searched by the field's uuid. A
    // field in no group gets null.
    const group = data.customFieldGroups.find(({ custom_fields }) => custom_fields.includes(field.uuid));
    return { ...value, custom_field: { ...field, group: group ?? null } };
  });

export function people({ app, data }: Platform): void {
  const matching = ({ query }: Call<never>): Person[] => {
    // A blank search splits into empty strings, which are removed, and an empty list of words lets
    // everyone through. With "ann  berg", both words must occur somewhere in the name, company or
    // job title, in any order.
    const words = (query.get('search') ?? '').toLowerCase().split(/\s+/).filter(Boolean);
    const tags = listParameter(query, 'tags').map(Number);
    // One shared tag is enough by default; only additive=false asks for all of them.
    const any = query.get('additive') !== 'false';
    const bookable = query.get('meeting_booking_allowed') === 'true';
    const companyId = query.get('reps_for_company_id');
    // Without a company id this stays falsy, which switches the filter off. A company with an
    // empty list still filters, and then nobody matches.
    const representatives = companyId && find(data.companies, companyId).representatives;
    return data.people
      .filter((person) => {
        const own = [...person.tags, ...person.user_tags];
        const text = `${person.first_name} ${person.last_name} ${person.company} ${person.job_title}`;
        return (
          person.show_in_people_modules &&
          words.every((word) => text.toLowerCase().includes(word)) &&
          (tags.length === 0 ||
            (any ? tags.some((id) => own.includes(id)) : tags.every((id) => own.includes(id)))) &&
          (!representatives || representatives.includes(person.id)) &&
          (!bookable || (person.meeting_booking_allowed && person.meeting_booking_enabled))
        );
      })
      .sort((a, b) => a.last_name.localeCompare(b.last_name) || a.first_name.localeCompare(b.first_name));
  };
  const list = (call: Call<never>) => {
    // Profiles are built after paging, so only for the people in the results.
    const { results, ...rest } = page(call, matching(call));
    return { ...rest, results: results.map((person) => shape(call, publicProfile(data, person))) };
  };

  app.get('/peoplevisibility/', () => data.peopleVisibility);
  app.get('/peoples-tags/', () => data.peopleTags);
  app.get('/modules/:id/people/', (call) => ({
    module: find(data.modules, call.params['id']).id,
    show_grid_view: true,
  }));
  app.get('/modules/:id/people/peoples/table/', list);
  app.get('/peoples/uncached-table/', list);
  app.get('/peoples/autocomplete/', list);
  app.get('/peoples/:id/', (call) => {
    const person = find(data.people, call.params['id']);
    // The empty available_languages is only a default, since the document spread after it may
    // bring its own.
    return shape(call, publicProfile(data, person), {
      custom_values: () => expandedCustomValues(data, 'people', person.id),
      documents: () =>
        person.documents.map((id) => ({ available_languages: [], ...find(data.documents, id) })),
    });
  });
}
