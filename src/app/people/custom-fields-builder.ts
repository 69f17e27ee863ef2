import { DisplayEnum } from '@core/api-model/person.enums';
import { CustomFieldEntry, ExpandedCustomField, ExpandedCustomFieldValue, FieldEntry } from './people.models';

/**
 * The cards that show the custom values of a person or a company: one for each field that the viewer may see and
 * that is in no group, and one for each group, even when nothing in it may be seen.
 */
export function CustomFieldsBuilder(
  customValues: readonly ExpandedCustomFieldValue[],
  isOwnProfile: boolean,
): CustomFieldEntry[] {
  const mayBeSeen = ({ display }: ExpandedCustomField) =>
    isOwnProfile ? display !== DisplayEnum.Hidden : display === DisplayEnum.Everyone;
  const fields = customValues.flatMap(({ custom_field, ...childValue }): FieldEntry[] =>
    custom_field && mayBeSeen(custom_field) ? [{ ...custom_field, childValue }] : [],
  );

  const groups = customValues
    .flatMap(({ custom_field }) => custom_field?.group ?? [])
    .filter(({ id }, index, all) => all.findIndex((group) => group.id === id) === index)
    .map((group) => ({
      ...group,
      childFields: inOrder(fields.filter((field) => field.group?.id === group.id)),
    }));

  return inOrder([...fields.filter(({ group }) => !group), ...groups]);
}

/** A group counts while any of its fields may be seen, even an empty one. */
export function hasContent(entry: CustomFieldEntry): boolean {
  return 'childFields' in entry ? entry.childFields.length > 0 : !!entry.childValue.value;
}

function inOrder<T extends { order: number }>(entries: T[]): T[] {
  return [...entries].sort((a, b) => a.order - b.order);
}
