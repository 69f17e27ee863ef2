/*
 * Checks that two viewers of the same values get the right custom fields in the right order. Each
 * entry is flattened to a text, so that one comparison covers filtering, grouping and sorting.
 */
import { CustomFieldsBuilder } from './custom-fields-builder';
import { ExpandedCustomField, ExpandedCustomFieldGroup, ExpandedCustomFieldValue } from './people.models';

const group = (id: number, order: number): ExpandedCustomFieldGroup => ({ id, key: `Group ${id}`, order });

const value = (key: string, field: Partial<ExpandedCustomField>): ExpandedCustomFieldValue => ({
  uuid: key,
  value: `${key}'s value`,
  custom_field: { key, data_type: 'text', display: 'everyone', order: 0, ...field },
});

/**
 * Group 2 has order 1 and comes first, though its only field is hidden. The field "own" and Group
 * 1 tie at 3; the sort is stable and ungrouped fields go in before groups, so "own" stays ahead.
 */
const values = [
  value('late', { order: 9 }),
  value('grouped second', { order: 5, group: group(1, 3) }),
  value('grouped first', { order: 2, group: group(1, 3) }),
  value('own', { order: 3, display: 'person' }),
  { uuid: 'without its field', value: '', custom_field: null },
  value('hidden', { order: 1, display: 'hidden', group: group(2, 1) }),
];

it.each([
  {
    viewer: 'others',
    isOwn: false,
    expected: ['Group 2: ', 'Group 1: grouped first, grouped second', 'late'],
  },
  {
    viewer: 'the person',
    isOwn: true,
    expected: ['Group 2: ', 'own', 'Group 1: grouped first, grouped second', 'late'],
  },
])('arranges the custom fields that $viewer may see', ({ isOwn, expected }) => {
  const entries = CustomFieldsBuilder(values, isOwn).map((entry) =>
    'childFields' in entry
      ? `${entry.key}: ${entry.childFields.map(({ key }) => key).join(', ')}`
      : entry.key,
  );

  expect(entries).toEqual(expected);
});
