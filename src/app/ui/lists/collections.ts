import { DirectionEnum, OrderByEnum } from '@core/api-model/module.enums';

/** How an organiser has ordered what a module lists. With "custom" the ids stand in a list of their own. */
export interface OrderSettings {
  order_by: OrderByEnum;
  fields?: { field: string; direction: DirectionEnum }[] | null;
}

type Key = string | number | boolean | null | undefined;

/** The items with the term in one of the fields; without a term the very same list. */
export function searchCollection<T, K extends keyof T>(
  items: T[],
  term: string | null | undefined,
  fields: readonly K[],
): T[];
export function searchCollection<T, R>(
  items: T[],
  term: string | null | undefined,
  fields: readonly (keyof R)[],
  mapper: (item: T) => R,
): T[];
export function searchCollection<T>(
  items: T[],
  term: string | null | undefined,
  fields: readonly PropertyKey[],
  mapper: (item: T) => unknown = (item) => item,
): T[] {
  if (!term) {
    return items;
  }
  const wanted = term.toLowerCase();
  return items.filter((item) => {
    const record = mapper(item) as Record<PropertyKey, unknown>;
    return fields.some((field) =>
      String(record[field] ?? '')
        .toLowerCase()
        .includes(wanted),
    );
  });
}

/** A new list in the organiser's order. With "custom", items that the order does not name come first. */
export function sortByOrderSettings<T>(
  items: readonly T[],
  settings: OrderSettings | null | undefined,
  customOrder: readonly unknown[] | null | undefined = [],
  idOf: (item: T) => unknown = (item) => (item as { id?: unknown }).id,
): T[] {
  switch (settings?.order_by) {
    case 'field': {
      const fields = settings.fields ?? [];
      return [...items].sort((a, b) => {
        for (const { field, direction } of fields) {
          const difference = compareKeys(getKey(a, field), getKey(b, field));
          if (difference) {
            return direction === 'ascending' ? difference : -difference;
          }
        }
        return 0;
      });
    }
    case 'custom': {
      const positions = new Map(customOrder?.map((id, position) => [id, position]));
      const positionOf = (item: T) => positions.get(idOf(item)) ?? -1;
      return [...items].sort((a, b) => positionOf(a) - positionOf(b));
    }
    default:
      return [...items];
  }
}

export function includesItem<T>(list: readonly T[], value: T): boolean {
  return list.includes(value);
}

/** Compares each element with those before it, so it is meant for short lists. */
export function uniqueBy<T>(
  list: readonly T[],
  isSame: (element: T, candidate: T) => boolean = (element, candidate) => element === candidate,
): T[] {
  return list.filter((element, index) => list.findIndex((candidate) => isSame(element, candidate)) === index);
}

function getKey(item: unknown, field: string): Key {
  const value = (item as Record<string, Key>)[field];
  return typeof value === 'string' ? value.toLowerCase() : value;
}

/** By value or character code; what is missing comes last. */
function compareKeys(a: Key, b: Key): number {
  if (a == null || b == null) {
    return Number(a == null) - Number(b == null);
  }
  return a < b ? -1 : Number(a > b);
}
