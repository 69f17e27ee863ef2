import { ErrorHandler, inject, Injectable } from '@angular/core';
import { FormControl } from '@angular/forms';
import { ComponentStore } from '@ngrx/component-store';
import {
  catchError,
  debounceTime,
  EMPTY,
  filter,
  Observable,
  of,
  skip,
  Subscription,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { PageQuery, PageRequest, PageResult } from './list.models';
import { getNewRows, getRowId, reportFault, requestPage } from './page-requests';
import { refreshMap } from './stream-operators';

export interface PaginatedResourceState<T, Q extends PageQuery = PageQuery> {
  query: Q;
  /** Every row loaded so far, with the latest known count. */
  resource: PageResult<T>;
  isLoading: boolean;
  hasFailed: boolean;
  /**
   * How far the next page's place in the server's list lies from the number of rows held.
   * 0, unless rows came or went there without this client being told.
   */
  shift: number;
}

const SEARCH_DEBOUNCE = 300;

/**
 * The rows of a long list that the API pages by offset. A feature derives its own store, supplies the
 * request, and provides the store in the component that shows the list:
 *
 *     @Injectable()
 *     export class VenuePaginationStore extends PaginatedResourceStore<Venue> {
 *       private readonly api = inject(VenuesApiService);
 *
 *       protected fetchResource({ offset, limit, search }: PageRequest): Observable<PageResult<Venue>> {
 *         return this.api.getVenues({ offset, limit, search });
 *       }
 *     }
 *
 * The component calls `initialise({ page: 1, limit: 20 })` first, then `nextPage()` whenever the end comes
 * into view, and reads `resource$`, `isLoading$`, `hasReachedEnd$` and `hasFailed$`. Further keys of the
 * query (filters, ids) go into an interface of the feature that extends `PageQuery`; a change of them sets
 * `page` to 1 as well. The request must use `offset`, not a place worked out from `page`: it counts the
 * rows held, so that no row is skipped when others are removed. After a failure the rows stay, and
 * `nextPage()` asks for the failed page again.
 */
@Injectable()
export abstract class PaginatedResourceStore<T, Q extends PageQuery = PageQuery> extends ComponentStore<
  PaginatedResourceState<T, Q>
> {
  private readonly errorHandler = inject(ErrorHandler);

  readonly query$ = this.select((state) => state.query);
  readonly resource$ = this.select((state) => state.resource);
  readonly isLoading$ = this.select((state) => state.isLoading);
  /** The latest request failed; what is shown may be incomplete, or empty for want of an answer. */
  readonly hasFailed$ = this.select((state) => state.hasFailed);
  readonly hasReachedEnd$ = this.select(hasReachedEnd);

  /** Reads the page of a query; an unfinished request of an older query is abandoned. */
  readonly fetchItems = this.effect<Q, Observable<Q>, Q, (query: Q | Observable<Q>) => Subscription>(
    (query$) => query$.pipe(switchMap((query) => this.fetchPage(query))),
  );

  /** Reads as many rows as are loaded again, and replaces them at once. After a failure they stay. */
  readonly refreshRows = this.effect<void>((refresh$) =>
    refresh$.pipe(refreshMap(() => this.reloadRows().pipe(catchError(() => EMPTY)))),
  );

  constructor() {
    super();
    this.fetchItems(this.query$);
  }

  protected abstract fetchResource(request: PageRequest<Q>): Observable<PageResult<T>>;

  /** What tells rows apart; each row is held once. */
  protected getItemId(item: T): unknown {
    return getRowId(item);
  }

  initialise(query: Q): void {
    this.setState({
      query: { ...query },
      resource: { count: 0, results: [] },
      isLoading: false,
      hasFailed: false,
      shift: 0,
    });
  }

  patchQuery(changes: Partial<Q>): void {
    this.setState((state) => ({ ...state, query: { ...state.query, ...changes } }));
  }

  submitQuery(query: Q): void {
    this.setState((state) => ({ ...state, query: { ...query } }));
  }

  refreshQuery(): void {
    this.setState((state) => ({ ...state, query: { ...state.query, page: 1 } }));
  }

  /** Does nothing while a page is on its way and at the end of the list. */
  nextPage(): void {
    this.setState((state) => {
      if (state.isLoading || hasReachedEnd(state)) {
        return state;
      }
      const page = state.hasFailed ? state.query.page : state.query.page + 1;
      return { ...state, query: { ...state.query, page } };
    });
  }

  /** The count falls by one even when the row is not loaded: the server's list lost it all the same. */
  removeItem(isRemoved: (item: T) => boolean): void {
    this.patchResource(({ count, results }) => ({
      count: Math.max(0, count - 1),
      results: results.filter((item) => !isRemoved(item)),
    }));
  }

  /** A row that is held already is brought up to date where it stands. */
  addItem({ item, position = 'start' }: { item: T; position?: 'start' | 'end' }): void {
    this.patchResource(({ count, results }) => {
      const id = this.getItemId(item);
      if (results.some((held) => this.getItemId(held) === id)) {
        return { count, results: results.map((held) => (this.getItemId(held) === id ? item : held)) };
      }
      return { count: count + 1, results: position === 'end' ? [...results, item] : [item, ...results] };
    });
  }

  patchItem({ find, newItem }: { find: (item: T) => boolean; newItem: Partial<T> }): void {
    this.patchResource(({ count, results }) => {
      const index = results.findIndex(find);
      return { count, results: results.map((item, i) => (i === index ? { ...item, ...newItem } : item)) };
    });
  }

  incrementCount(): void {
    this.patchResource((resource) => ({ ...resource, count: resource.count + 1 }));
  }

  decrementCount(): void {
    this.patchResource((resource) => ({ ...resource, count: Math.max(0, resource.count - 1) }));
  }

  setIsLoading(isLoading: boolean): void {
    this.setState((state) => ({ ...state, isLoading }));
  }

  /** Page 1 replaces the rows, a later page adds the rows that are not held yet. */
  updateResource(page: PageResult<T>): void {
    this.setState((state) => {
      if (state.query.page === 1) {
        return { ...state, resource: page, shift: page.results.length ? 0 : page.count };
      }
      const held = state.resource.results;
      const added = getNewRows(page.results, held, (item) => this.getItemId(item));
      // An empty page ends the list whatever its count says; one without news is passed over.
      const readTo = page.results.length
        ? getNextOffset(state, page.count) + (added.length || page.results.length)
        : page.count;
      const results = [...held, ...added];
      return { ...state, resource: { count: page.count, results }, shift: readTo - results.length };
    });
  }

  /** The text control of the list's search box; what is typed there becomes the query's `search`. */
  createAndListenToSearch(initial = ''): FormControl<string> {
    const control = new FormControl(initial, { nonNullable: true });
    control.valueChanges
      .pipe(debounceTime(SEARCH_DEBOUNCE), takeUntil(this.destroy$))
      .subscribe((search) =>
        this.setState((state) => ({ ...state, query: { ...state.query, page: 1, search } })),
      );
    return control;
  }

  private patchResource(change: (resource: PageResult<T>) => PageResult<T>): void {
    this.setState((state) => ({ ...state, resource: change(state.resource) }));
  }

  private fetchPage(query: Q): Observable<unknown> {
    const offset = query.page === 1 ? 0 : getNextOffset(this.get());
    this.setState((state) => ({ ...state, isLoading: true, hasFailed: false }));
    return this.readPage(query, offset).pipe(
      tap((page) => {
        this.setIsLoading(false);
        this.updateResource(page);
      }),
      catchError((error: unknown) => {
        this.setState((state) => ({ ...state, isLoading: false, hasFailed: true }));
        reportFault(error, this.errorHandler);
        return EMPTY;
      }),
    );
  }

  /** An answer that is older than a change to the rows would undo it. */
  private reloadRows(): Observable<unknown> {
    const { query } = this.get();
    return this.resource$.pipe(
      switchMap(({ results }) => {
        const limit = Math.max(query.limit ?? 0, results.length) || undefined;
        return requestPage(() => this.fetchResource({ ...query, page: 1, limit, offset: 0 }));
      }),
      take(1),
      // The list has begun anew in the meantime.
      takeUntil(
        this.query$.pipe(
          skip(1),
          filter(({ page }) => page === 1),
        ),
      ),
      tap((page) => this.setState((state) => ({ ...state, resource: page, shift: 0 }))),
    );
  }

  /** When rows before the page went while it was on its way, it starts too late and is read again. */
  private readPage(query: Q, offset: number): Observable<PageResult<T>> {
    return requestPage(() => this.fetchResource({ ...query, offset })).pipe(
      switchMap((page) => {
        const nextOffset = getNextOffset(this.get(), page.count);
        return query.page !== 1 && nextOffset < offset ? this.readPage(query, nextOffset) : of(page);
      }),
    );
  }
}

/**
 * The place in the server's list that follows the rows held. A count lower than the known one tells that
 * rows went unnoticed: reading that much earlier repeats some rows at worst, and skips none.
 */
function getNextOffset<T>(
  { resource, shift }: Pick<PaginatedResourceState<T>, 'resource' | 'shift'>,
  count = resource.count,
): number {
  return Math.max(0, resource.results.length + shift - Math.max(0, resource.count - count));
}

/** Before the first answer the list counts as ended, so that no second page is asked for. */
function hasReachedEnd<T>(state: PaginatedResourceState<T>): boolean {
  return !state.hasFailed && getNextOffset(state) >= state.resource.count;
}
