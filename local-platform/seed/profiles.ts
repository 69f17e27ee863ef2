import type { Person } from './people.ts';

export interface SocialInfo {
  uuid: string;
  site: string;
  info: string;
  profile: number;
}

export interface CustomField {
  id: number;
  uuid: string;
  field_type: string;
  key: string;
  data_type: 'text' | 'url' | 'paragraph';
  display: 'everyone' | 'person' | 'hidden';
  editable: 'admin' | 'person';
  order: number;
  tooltip: string;
  bg_color: string;
  text_color: string;
}

export interface CustomFieldGroup {
  id: number;
  field_type: string;
  key: string;
  order: number;
  tooltip: string;
  bg_color: string;
  text_color: string;
  /** The fields' `uuid`s. */
  custom_fields: string[];
}

export interface CustomFieldValue {
  uuid: string;
  custom_field: string;
  content_type: string;
  object_id: string;
  value: string;
}

export const createSocialInfo = (people: Person[]): SocialInfo[] =>
  people
    .filter(({ id }) => id % 2 === 1)
    .flatMap(({ id, first_name, last_name }) => {
      const handle = `${first_name}${last_name}`.toLowerCase();
      return [
        { uuid: `social-${id}-1`, site: 'linkedin', info: handle, profile: id },
        { uuid: `social-${id}-2`, site: 'instagram', info: handle, profile: id },
      ];
    });

export function createCustomFields(): CustomField[] {
  const field = (id: number, key: string, more: Partial<CustomField> = {}): CustomField => ({
    id,
    uuid: `field-${id}`,
    field_type: 'people',
    key,
    data_type: 'text',
    display: 'everyone',
    editable: 'person',
    order: id,
    tooltip: '',
    bg_color: '',
    text_color: '',
    ...more,
  });
  return [
    field(1, 'Favourite topic', { tooltip: 'What would you like to be asked about?' }),
    field(2, 'Publications', { data_type: 'url' }),
    field(3, 'Short biography', { data_type: 'paragraph' }),
    field(4, 'Dietary needs', { display: 'person' }),
    field(5, 'Ticket number', { display: 'person', editable: 'admin' }),
    field(6, 'Internal note', { display: 'hidden', editable: 'admin' }),
  ];
}

export const createCustomFieldGroups = (): CustomFieldGroup[] => [
  {
    id: 1,
    field_type: 'people',
    key: 'At the event',
    order: 3,
    tooltip: '',
    bg_color: '',
    text_color: '',
    custom_fields: ['field-4', 'field-5'],
  },
];

export function createCustomValues(people: Person[]): CustomFieldValue[] {
  const topics = ['Batteries', 'Clean water', 'Open data', 'Night trains', 'Sea farming'];
  return people.slice(0, 60).flatMap(({ id }) => {
    const value = (field: number, text: string): CustomFieldValue => ({
      uuid: `value-${id}-${field}`,
      custom_field: `field-${field}`,
      content_type: 'people',
      object_id: String(id),
      value: text,
    });
    return [value(1, topics[id % topics.length]), value(5, `T-${1000 + id}`)];
  });
}
