import { PageResult } from '@ui/lists/list.models';

export const PAGE_SIZE = 10;

export interface LinkedPage<T> extends PageResult<T> {
  next: string | null;
}

/** A list that is read page by page while rows are added to it and taken out of it. */
export interface OffsetList<T> {
  items: T[];
  /** How many rows the server holds. */
  total: number;
  /** Where the next page starts. Too low a number repeats a row, too high a number would lose one. */
  offset: number;
  loading: boolean;
  hasFailed: boolean;
  isComplete: boolean;
  /** The last page has been seen, so any further page is read for the second time. */
  hasSeenEnd: boolean;
}

interface Row {
  id: number;
}

export const EMPTY_LIST: OffsetList<never> = {
  items: [],
  total: 0,
  offset: 0,
  loading: false,
  hasFailed: false,
  isComplete: false,
  hasSeenEnd: false,
};

export const startLoading = <T>(list: OffsetList<T>): OffsetList<T> => ({
  ...list,
  loading: true,
  hasFailed: false,
});

export const failLoading = <T>(list: OffsetList<T>): OffsetList<T> => ({
  ...list,
  loading: false,
  hasFailed: true,
});

/** Where rows are missing at the end, they moved on the server between two pages: the list is read once more. */
export function addPage<T extends Row>(
  list: OffsetList<T>,
  { results, count, next }: LinkedPage<T>,
): OffsetList<T> {
  const items = [...list.items, ...results.filter(({ id }) => !holds(list, id))];
  const offset = results.length ? Number(/[?&]offset=(\d+)/.exec(next ?? '')?.[1] ?? 0) : 0;
  const isAtEnd = offset === 0;
  const lacksRows = items.length < count;
  return {
    ...list,
    items,
    total: count,
    offset,
    loading: false,
    isComplete: list.hasSeenEnd ? isAtEnd || !lacksRows : isAtEnd && !lacksRows,
    hasSeenEnd: list.hasSeenEnd || isAtEnd,
  };
}

/** The offset stays, as nobody knows on which page the server lists the row. */
export function addItem<T extends Row>(list: OffsetList<T>, item: T): OffsetList<T> {
  return holds(list, item.id) ? list : { ...list, items: [...list.items, item], total: list.total + 1 };
}

export function updateItem<T extends Row>(list: OffsetList<T>, item: T): OffsetList<T> {
  return { ...list, items: list.items.map((held) => (held.id === item.id ? { ...held, ...item } : held)) };
}

export function removeItem<T extends Row>(list: OffsetList<T>, id: number): OffsetList<T> {
  if (!holds(list, id)) return list;
  return {
    ...list,
    items: list.items.filter((item) => item.id !== id),
    total: list.total - 1,
    offset: Math.max(0, list.offset - 1),
  };
}

const holds = ({ items }: OffsetList<Row>, id: number): boolean => items.some((item) => item.id === id);
