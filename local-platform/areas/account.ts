/*
 * Lets signed-in people read and change their own profile, social links and custom field values.
 * Handlers take `me` from the call, which answers 401 without a login, and then change the records
 * in the shared data in place. Links and values are looked up by uuid first and checked for their
 * owner before anything is written, so an unknown one gives 404 and somebody else's 403.
 */
import { randomUUID } from 'node:crypto';
import { find, forbidden, pick } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { needsSecondFactor } from '../logins.ts';
import type { Person } from '../seed/people.ts';
import type { CustomFieldValue, SocialInfo } from '../seed/profiles.ts';
import { withTags } from './people.ts';

/**
 * The only fields that a profile update takes over; others in the body, such as an id, are dropped
 * without an error. A new field has to be a key of Person, which `satisfies` checks.
 */
const EDITABLE = [
  'first_name',
  'last_name',
  'title',
  'pronouns',
  'job_title',
  'company',
  'app_picture',
  'about',
  'show_email',
  'phone',
  'show_phone',
  'website',
  'address',
  'location',
  'user_tags',
  'chat_enabled',
  'accepts_video_calls',
  'show_in_people_modules',
  'meeting_booking_enabled',
  'business_cards_enabled',
  'appear_offline',
  'in_app_notification_preference',
  'receive_automated_emails',
  'timezone_preference',
  'mute_feedposts_from',
] as const satisfies (keyof Person)[];

/** What people see and change of themselves. */
export function account({ app, data }: Platform): void {
  // Shared by the read and the update, so both answer with the full profile and hand the login's
  // tokens back in the headers.
  const ownProfile = (call: Call<never>) => {
    const { me, login, app: target, reply } = call;
    if (login) {
      const valid = login.second_factor || !needsSecondFactor(data, target, me.id);
      reply.header('Authorization', `Token ${login.token}`);
      reply.header('RefreshToken', login.refresh_token);
      reply.header('X-OV-MFA-Valid', String(valid));
    }
    return { ...withTags(data, me), user: me.id };
  };

  app.get('/edit-profile/', ownProfile);
  app.patch<Person>('/edit-profile/', (call) => {
    // Only keys that the body holds are picked, so fields left out keep their values. Tags sent as
    // [{ id: 3 }, '4'] become [3, 4].
    const changes = pick(call.body, EDITABLE);
    // Tags come back as records or as ids.
    changes.user_tags &&= changes.user_tags.map((tag: unknown) =>
      typeof tag === 'object' && tag ? (tag as { id: number }).id : Number(tag),
    );
    Object.assign(call.me, changes);
    return ownProfile(call as Call<never>);
  });

  app.get('/social-info/', ({ me }) => data.socialInfo.filter(({ profile }) => profile === me.id));
  app.post<SocialInfo>('/social-info/', ({ me, body, reply }) => {
    // The owner comes from the login; a profile named in the body is ignored.
    const link = { uuid: randomUUID(), site: body.site ?? '', info: body.info ?? '', profile: me.id };
    data.socialInfo.push(link);
    reply.code(201);
    return link;
  });
  const ownLink = ({ me, params }: Pick<Call, 'me' | 'params'>) => {
    const link = find(data.socialInfo, params['uuid'], 'uuid');
    if (link.profile !== me.id) throw forbidden();
    return link;
  };
  app.patch<SocialInfo>('/social-info/:uuid/', ({ me, params, body }) =>
    Object.assign(ownLink({ me, params }), pick(body, ['site', 'info'])),
  );
  app.delete('/social-info/:uuid/', (call) => {
    // The link is looked up before the splice, so a refusal leaves the list as it was.
    data.socialInfo.splice(data.socialInfo.indexOf(ownLink(call)), 1);
  });

  app.get('/custom-fields/', ({ query }) =>
    data.customFields.filter(({ field_type }) => field_type === query.get('field_type')),
  );
  app.get('/custom-field-groups/', ({ query }) =>
    data.customFieldGroups.filter(({ field_type }) => field_type === query.get('field_type')),
  );
  app.get('/custom-values/', ({ query }) =>
    data.customValues.filter(({ content_type }) => content_type === query.get('content_type')),
  );
  // Passes when the field is one that people may edit and the value belongs to the caller's own
  // profile. The ids are compared as text because values store object_id as a string.
  const ownField = (me: Person, { custom_field, content_type, object_id }: Partial<CustomFieldValue>) => {
    const { editable } = find(data.customFields, custom_field, 'uuid');
    if (editable !== 'person' || content_type !== 'people' || String(object_id) !== String(me.id)) {
      throw forbidden();
    }
  };
  app.post<CustomFieldValue>('/custom-values/', ({ me, body, reply }) => {
    ownField(me, body);
    const value: CustomFieldValue = {
      uuid: randomUUID(),
      custom_field: String(body.custom_field),
      content_type: 'people',
      object_id: String(me.id),
      value: body.value ?? '',
    };
    data.customValues.push(value);
    reply.code(201);
    return value;
  });
  app.patch<CustomFieldValue>('/custom-values/:uuid/', ({ me, params, body }) => {
    const value = find(data.customValues, params['uuid'], 'uuid');
    // Checks the stored value, not the body, so an update cannot claim another owner. After that
    // only `value` can change.
    ownField(me, value);
    return Object.assign(value, pick(body, ['value']));
  });

  app.post('/download-personal-data/', ({ me }) => {
    // The message goes into the list of e-mails; the request itself is answered with an empty 204.
    data.emails.push({ to: me.email, subject: 'Your personal data', text: JSON.stringify(me, null, 2) });
  });
  app.post('/forget-me/', ({ me }) => {
    const text = 'Your profile and its data will be deleted in 24 hours.';
    data.emails.push({ to: me.email, subject: 'Your data will be deleted', text });
  });
}
