import { ErrorHandler, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { ComponentStore } from '@ngrx/component-store';
import {
  catchError,
  debounceTime,
  EMPTY,
  filter,
  map,
  Observable,
  skip,
  Subscription,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
import { refreshMap } from '@core/store/stream-operators';
import { PageAnswer, PageQuery, PageRequest, PageResult } from './list.models';
import {
  addItem,
  addPage,
  EMPTY_LIST,
  failLoading,
  hasReachedEnd,
  OffsetList,
  readNextPage,
  removeItems,
  rereadRows,
  startLoading,
} from './offset-list';
import { getRowId, reportFault, requestPage } from './page-requests';

export interface PaginatedResourceState<T, Q extends PageQuery = PageQuery> extends OffsetList<T> {
  query: Q;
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
 * rows held, so that no row is skipped when others are removed. When a further page fails, the rows stay; when the
 * first one does, they go, as they don't answer what was asked last. `nextPage()` asks for the failed page again.
 */
@Injectable()
export abstract class PaginatedResourceStore<T, Q extends PageQuery = PageQuery> extends ComponentStore<
  PaginatedResourceState<T, Q>
> {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly idOf = (item: T): unknown => this.getItemId(item);

  readonly query$ = this.select((state) => state.query);
  readonly resource$ = this.select((state) => state.resource);
  readonly isLoading$ = this.select((state) => state.isLoading);
  readonly hasFailed$ = this.select((state) => state.hasFailed);
  readonly hasReachedEnd$ = this.select(hasReachedEnd);
  /** The first page is on its way: what is held answers an earlier query. */
  readonly isStartingAnew = toSignal(this.select(isStartingAnew));
  /** How many rows a search has found, for its box, which doesn't count those that come and go later. */
  readonly found = toSignal(
    this.select(isStartingAnew).pipe(map((isAnew) => (isAnew ? undefined : this.get().resource.count))),
  );

  /** Reads the page of a query; an unfinished request of an older query is abandoned. */
  // TypeScript can't work these types out while `Q` is open.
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

  protected abstract fetchResource(request: PageRequest<Q>): Observable<PageAnswer<T>>;

  /** What tells rows apart; each row is held once. */
  protected getItemId(item: T): unknown {
    return getRowId(item);
  }

  initialise(query: Q): void {
    this.setState({ ...EMPTY_LIST, query: { ...query } });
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
    this.changeList((list) => {
      const { offset, resource } = removeItems(list, isRemoved);
      return { offset, resource: { ...resource, count: Math.max(0, list.resource.count - 1) } };
    });
  }

  addItem({ item, position }: { item: T; position?: 'start' | 'end' }): void {
    this.changeList((list) => addItem(list, item, position, this.idOf));
  }

  patchItem({ find, newItem }: { find: (item: T) => boolean; newItem: Partial<T> }): void {
    this.changeList(({ resource: { count, results } }) => {
      const index = results.findIndex(find);
      return {
        resource: {
          count,
          results: results.map((item, i) => (i === index ? { ...item, ...newItem } : item)),
        },
      };
    });
  }

  incrementCount(): void {
    this.changeList(({ resource }) => ({ resource: { ...resource, count: resource.count + 1 } }));
  }

  decrementCount(): void {
    this.changeList(({ resource }) => ({
      resource: { ...resource, count: Math.max(0, resource.count - 1) },
    }));
  }

  setIsLoading(isLoading: boolean): void {
    this.changeList(() => ({ isLoading }));
  }

  /** Page 1 replaces the rows, a later page adds the rows that are not held yet. */
  updateResource(page: PageResult<T>): void {
    const isFirst = this.get().query.page === 1;
    this.changeList((list) => addPage<T>(isFirst ? EMPTY_LIST : list, page, this.idOf));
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

  private changeList(change: (list: OffsetList<T>) => Partial<OffsetList<T>>): void {
    this.setState((state) => ({ ...state, ...change(state) }));
  }

  private fetchPage(query: Q): Observable<unknown> {
    this.changeList(startLoading);
    const list = query.page === 1 ? EMPTY_LIST : this.get();
    return readNextPage(list, query.limit ?? 0, (range) => this.readRows(query, range)).pipe(
      tap((page) => this.updateResource(page)),
      catchError((error: unknown) => {
        this.changeList((list) => failLoading(query.page === 1 ? EMPTY_LIST : list));
        reportFault(error, this.errorHandler);
        return EMPTY;
      }),
    );
  }

  private reloadRows(): Observable<unknown> {
    // An answer from before a page came or a row changed would undo that.
    return this.select(({ isLoading, resource }) => !isLoading && resource.results).pipe(
      switchMap((held) => {
        if (!held) return EMPTY;
        const { query } = this.get();
        return rereadRows(this.get(), query.limit ?? 0, (range) =>
          this.readRows({ ...query, page: 1 }, range),
        );
      }),
      take(1),
      // The list has begun anew in the meantime.
      takeUntil(
        this.query$.pipe(
          skip(1),
          filter(({ page }) => page === 1),
        ),
      ),
      tap((page) => this.changeList(() => addPage<T>(EMPTY_LIST, page, this.idOf))),
    );
  }

  /** Without a limit the server decides. */
  private readRows(
    query: Q,
    { offset, limit }: Record<'offset' | 'limit', number>,
  ): Observable<PageAnswer<T>> {
    return requestPage(() => this.fetchResource({ ...query, offset, limit: limit || undefined }));
  }
}

function isStartingAnew({ isLoading, query }: PaginatedResourceState<unknown>): boolean {
  return isLoading && query.page === 1;
}
