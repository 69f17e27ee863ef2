/*
 * Adds to people and companies what their own records do not hold: social accounts, and custom
 * fields with their groups and values. A field is defined once, and groups and values refer to it
 * by its uuid, which is made from its number. People and companies have to be created first,
 * because accounts and values are derived from them.
 */
import type { Company } from './companies.ts';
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
  /**
   * Independent of editable: the ticket number is displayed to the person but edited by the admin.
   */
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
  /**
   * A text, although people and companies have numeric ids, so convert before comparing.
   */
  object_id: string;
  value: string;
}

/**
 * Only people with odd ids get accounts, two each, so both cases occur. Ann, 1, gets social-1-1
 * and social-1-2 with the handle annarcher.
 */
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
  // The number gives both uuid and order. The defaults describe a text field for people that
  // everyone sees and the person fills in.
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
    field(7, 'At our stand', { field_type: 'company', data_type: 'paragraph', editable: 'admin' }),
    field(8, 'Founded', { field_type: 'company', editable: 'admin' }),
    field(9, 'Open positions', { field_type: 'company', data_type: 'url', editable: 'admin' }),
  ];
}

/**
 * The listed fields must have the same field_type as the group: 4 and 5 belong to people, 8 and 9
 * to companies.
 */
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
  {
    id: 2,
    field_type: 'company',
    key: 'In short',
    order: 8,
    tooltip: '',
    bg_color: '',
    text_color: '',
    custom_fields: ['field-8', 'field-9'],
  },
];

/**
 * Call it with the finished lists, as it reads each company's website and each id.
 */
export function createCustomValues(people: Person[], companies: Company[]): CustomFieldValue[] {
  const topics = ['Batteries', 'Clean water', 'Open data', 'Night trains', 'Sea farming'];
  // The keys of texts are field numbers. The uuid leaves out the type, so person 3 and company 3
  // stay distinct only because people use fields 1 and 5 and companies 7 to 9. Keep those sets
  // apart.
  const values = (type: string, id: number, texts: Record<number, string>): CustomFieldValue[] =>
    Object.entries(texts).map(([field, value]) => ({
      uuid: `value-${id}-${field}`,
      custom_field: `field-${field}`,
      content_type: type,
      object_id: String(id),
      value,
    }));
  // Only the first 60 people have values, so the rest show how a profile looks without them.
  // Person 1 gets topic 1 % 5 = 1, Clean water, and ticket T-1001. Company 3 gets 2000 + 3 * 2 =
  // 2006 as its founding year.
  return [
    ...people
      .slice(0, 60)
      .flatMap(({ id }) => values('people', id, { 1: topics[id % topics.length], 5: `T-${1000 + id}` })),
    ...companies.flatMap(({ id, website }) =>
      values('company', id, {
        7: '<ul><li>A working model to try for yourself</li><li>Time with our engineers</li><li>Good coffee</li></ul>',
        8: String(2000 + id * 2),
        9: `${website}/jobs`,
      }),
    ),
  ];
}
