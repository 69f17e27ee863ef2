/** One page of a list that the API pages by offset, as it comes: not every list says how long it is. */
export interface PageAnswer<T> {
  /** How many rows the server holds for the query, on all pages together. */
  count?: number | null;
  results: T[];
  /** Address of the next page; none on the last. */
  next?: string | null;
}

export interface PageResult<T> {
  count: number;
  results: T[];
}

/** One page of a list that the API pages by cursor. */
export interface CursorPage<T> {
  results: T[];
  next: string | null;
  previous: string | null;
}

export interface PageQuery {
  page: number;
  limit?: number;
  search?: string;
}

/** What a page-numbered store asks for: its query, and the place in the server's list to read from. */
export type PageRequest<Q extends PageQuery = PageQuery> = Q & { offset: number };

export interface CursorQuery {
  cursor?: string;
}

/** The side of a list on which the next page is added. */
export type ListSide = 'top' | 'bottom';
