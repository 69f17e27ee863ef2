/*
 * Checks the validators of the profile form and how its value is reduced to the changes. Both
 * tests build a form of their own from the same person, fields and links, so neither sees what the
 * other has entered.
 */
import { SocialInfo } from '@core/api-model/social-info';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { CustomField, CustomFieldEntry } from '../user-profile.models';
import { createProfileForm, toFormValue, toProfileUpdate } from './profile-form';

const person = {
  id: 1,
  first_name: 'Ann',
  last_name: 'Archer',
  company: 'Old',
  app_picture: null,
  user_tags: [{ id: 7 }],
} as AuthenticatedPerson;
/**
 * Without a value there is no `childValue`, as for a field that nobody has filled in. `more` comes
 * last and can override the defaults.
 */
const field = (uuid: string, value?: string, more: Partial<CustomField> = {}) =>
  ({
    uuid,
    data_type: 'text',
    editable: 'person',
    childValue: value && { uuid: `${uuid}-value`, custom_field: uuid, value },
    ...more,
  }) as CustomField;
/**
 * Covers a group and a single field. The text of 'c' is no valid URL, yet the form is valid,
 * because a field for admins is disabled and disabled controls aren't validated.
 */
const fields: CustomFieldEntry[] = [
  { id: 1, childFields: [field('a', 'A'), field('b')] } as CustomFieldEntry,
  field('c', 'no address', { data_type: 'url', editable: 'admin' }),
];
const links: SocialInfo[] = [{ uuid: 'link', site: 'twitter', info: 'ann', profile: 1 }];

const create = () => ({ form: createProfileForm(toFormValue(person, fields, links), fields) });

describe('The profile form', () => {
  // Each row sets one control and names its first error, or `undefined` for none. The lengths 257,
  // 31 and 21 are one above their limits, while 4000 is just allowed.
  it.each([
    ['firstName', '', 'required'],
    ['company', ' ', 'whitespace'],
    ['company', 'x'.repeat(257), 'maxlength'],
    ['pronouns', 'x'.repeat(31), 'maxlength'],
    ['phoneNumber', '1'.repeat(21), 'maxlength'],
    ['about', 'x'.repeat(4000), undefined],
    ['website', 'example.org', 'url'],
    ['website', 'https://-example.org', 'url'],
    ['website', 'https://example.o', 'url'],
    ['website', 'https://example.org/a b', 'url'],
    ['website', 'www.example.org/ann', undefined],
    ['website', 'http://www.my-shop.example', undefined],
    ['socialMedia.youtube', ' ', 'whitespace'],
  ])('%s "%s": %s', (path, value, error) => {
    const { form } = create();
    expect(form.valid).toBe(true);
    form.get(path)?.setValue(value);
    expect(Object.keys(form.get(path)?.errors ?? {})[0]).toBe(error);
  });

  it('gives only what has changed of the person, the links and the custom values', () => {
    const { form } = create();
    expect(toProfileUpdate(form, person, fields, links)).toMatchObject({
      person: {},
      socialInfo: [],
      customFieldValues: [],
    });

    form.patchValue({
      company: 'New',
      user_tags: [7, 8],
      socialMedia: { twitter: '', youtube: 'ann' },
      customFields: { a: '', b: 'B' },
    });
    // What was stored keeps its `uuid` when cleared, as with twitter and 'a'. What is new, as with
    // youtube and 'b', gets its owner instead. The disabled 'c' must not appear.
    expect(toProfileUpdate(form, person, fields, links)).toMatchObject({
      person: { company: 'New', user_tags: [7, 8] },
      socialInfo: [
        { uuid: 'link', site: 'twitter', info: '' },
        { site: 'youtube', info: 'ann', profile: 1 },
      ],
      customFieldValues: [
        { uuid: 'a-value', custom_field: 'a', value: '' },
        { custom_field: 'b', content_type: 'people', object_id: '1', value: 'B' },
      ],
    });
  });
});
