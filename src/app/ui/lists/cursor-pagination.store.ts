import { ErrorHandler, inject, Injectable } from '@angular/core';
import { ComponentStore } from '@ngrx/component-store';
import { catchError, EMPTY, expand, Observable, Subscription, switchMap, tap, toArray } from 'rxjs';
import { refreshMap } from '@core/store/stream-operators';
import { CursorPage, CursorQuery, ListSide } from './list.models';
import { getNewRows, getRowId, reportFault, requestPage } from './page-requests';

export interface CursorPaginationState<T, Q extends CursorQuery = CursorQuery> {
  query: Q;
  /** The loaded pages in display order, top first. */
  resource: CursorPage<T>[];
  isLoading: boolean;
  hasFailed: boolean;
  direction: ListSide;
}

/**
 * The pages of a long list that the API pages by cursor, growing at both ends. A feature derives its own
 * store, supplies the request, and provides the store in the component that shows the list:
 *
 *     @Injectable()
 *     export class QuestionStore extends CursorPaginationStore<Question, { moduleId: number }> {
 *       private readonly api = inject(QuestionsApiService);
 *
 *       protected fetchPaginationResource({ cursor }: CursorQuery): Observable<CursorPage<Question>> {
 *         return this.api.getQuestions(this.get().moduleId, cursor);
 *       }
 *     }
 *
 * The component calls `initialisePagination({}, { moduleId })` first, then `nextPage()` and `prevPage()`
 * whenever an end comes into view, and `refreshPages()` to bring all loaded rows up to date. The second type
 * names the feature's own state, kept beside the list's. After a failure the pages stay, and the next call
 * asks again.
 */
@Injectable()
export abstract class CursorPaginationStore<
  T,
  Extra extends object = object,
  Q extends CursorQuery = CursorQuery,
> extends ComponentStore<CursorPaginationState<T, Q> & Extra> {
  private readonly errorHandler = inject(ErrorHandler);

  readonly query$ = this.select((state) => state.query);
  readonly resource$ = this.select((state) => state.resource);
  readonly items$ = this.select(this.resource$, getRows);
  readonly isLoading$ = this.select((state) => state.isLoading);
  readonly isLoadingTop$ = this.select((state) => state.isLoading && state.direction === 'top');
  readonly isLoadingBottom$ = this.select((state) => state.isLoading && state.direction === 'bottom');
  /** The latest request failed; what is shown may be incomplete, or empty for want of an answer. */
  readonly hasFailed$ = this.select((state) => state.hasFailed);
  readonly hasReachedTop$ = this.select((state) => !state.resource[0]?.previous);
  /** A list whose first page failed has not reached its end: the next trigger asks for that page again. */
  readonly hasReachedBottom$ = this.select((state) =>
    state.resource.length ? !state.resource.at(-1)?.next : !state.hasFailed,
  );

  /** Reads the page of a query; an unfinished request of an older query is abandoned. */
  // TypeScript can't work these types out while `Q` is open.
  readonly fetchItems = this.effect<Q, Observable<Q>, Q, (query: Q | Observable<Q>) => Subscription>(
    (query$) => query$.pipe(switchMap((query) => this.fetchPage(query))),
  );

  /** Reads all loaded pages again and replaces them at once; one under way finishes first. */
  readonly refreshPages = this.effect<void>((refresh$) =>
    refresh$.pipe(refreshMap(() => this.reloadPages())),
  );

  constructor() {
    super();
    this.fetchItems(this.query$);
  }

  protected abstract fetchPaginationResource(query: Q): Observable<CursorPage<T>>;

  /** What tells rows apart; each row is held once. */
  protected getItemId(item: T): unknown {
    return getRowId(item);
  }

  initialisePagination(query = {} as Q, extraState = {} as Extra): void {
    this.setState({
      ...extraState,
      query: { ...query },
      resource: [],
      isLoading: true,
      hasFailed: false,
      direction: 'bottom',
    });
  }

  patchQuery(changes: Partial<Q>): void {
    this.setState((state) => ({ ...state, query: { ...state.query, ...changes } }));
  }

  submitQuery(query: Q): void {
    this.setState((state) => ({ ...state, query: { ...query } }));
  }

  nextPage(): void {
    this.fetchBeyond('bottom');
  }

  prevPage(): void {
    this.fetchBeyond('top');
  }

  /** Adds rows at the end. One that is held already stays as it is: `patchItem` changes it, and a new reading does. */
  addItems(items: T[]): void {
    const { resource } = this.get();
    const added = getNewRows(items, getRows(resource), (item) => this.getItemId(item));
    this.changeRows((rows, index) => (index === resource.length - 1 ? [...rows, ...added] : rows));
  }

  patchItem({ find, newItem }: { find: (item: T) => boolean; newItem: Partial<T> }): void {
    this.changeRows((rows) => rows.map((item) => (find(item) ? { ...item, ...newItem } : item)));
  }

  removeItem(isRemoved: (item: T) => boolean): void {
    this.changeRows((rows) => rows.filter((item) => !isRemoved(item)));
  }

  updateResource(page: CursorPage<T>): void {
    this.setState((state) => {
      const added = this.withoutRowsOf(state.resource, page);
      const resource = state.direction === 'top' ? [added, ...state.resource] : [...state.resource, added];
      return { ...state, resource };
    });
  }

  setResource(resource: CursorPage<T>[]): void {
    this.setState((state) => ({ ...state, resource }));
  }

  setIsLoading(isLoading: boolean): void {
    this.setState((state) => ({ ...state, isLoading }));
  }

  getCursorFromUrl(url: string | null | undefined): string | undefined {
    const parameters = url?.includes('?') ? url.slice(url.indexOf('?')) : '';
    return new URLSearchParams(parameters).get('cursor') ?? undefined;
  }

  private changeRows(change: (rows: T[], pageIndex: number) => T[]): void {
    this.setState((state) => ({
      ...state,
      resource: state.resource.map((page, index) => ({ ...page, results: change(page.results, index) })),
    }));
  }

  private fetchBeyond(direction: ListSide): void {
    this.setState((state) => {
      const url = getUrlBeyond(direction, state.resource);
      if (url) {
        return { ...state, direction, query: { ...state.query, cursor: this.getCursorFromUrl(url) } };
      }
      const isFirstPageMissing = !state.resource.length && state.hasFailed;
      return isFirstPageMissing ? { ...state, query: { ...state.query } } : state;
    });
  }

  private fetchPage(query: Q): Observable<unknown> {
    this.startLoading();
    return requestPage(() => this.fetchPaginationResource(query)).pipe(
      tap((page) => {
        this.setIsLoading(false);
        this.updateResource(page);
      }),
      catchError((error: unknown) => this.endInFailure(error)),
    );
  }

  /**
   * Each page is read from where the one before it ends now: the cursors of the old pages would skip or
   * repeat the rows that moved across a page's edge.
   */
  private reloadPages(): Observable<unknown> {
    const { query, resource } = this.get();
    const readFrom = (cursor: string | undefined) =>
      requestPage(() => this.fetchPaginationResource({ ...query, cursor }));
    const firstCursor = resource[0]?.previous ? this.getCursorFromUrl(resource[1]?.previous) : undefined;
    this.startLoading();
    return readFrom(firstCursor).pipe(
      expand((page, index) =>
        page.next && index + 1 < this.get().resource.length
          ? readFrom(this.getCursorFromUrl(page.next))
          : EMPTY,
      ),
      toArray(),
      tap((pages) => {
        this.setResource(
          pages.reduce<CursorPage<T>[]>((read, page) => [...read, this.withoutRowsOf(read, page)], []),
        );
        this.setIsLoading(false);
      }),
      catchError((error: unknown) => this.endInFailure(error)),
    );
  }

  private withoutRowsOf(pages: CursorPage<T>[], page: CursorPage<T>): CursorPage<T> {
    const results = getNewRows(page.results, getRows(pages), (item) => this.getItemId(item));
    return results.length === page.results.length ? page : { ...page, results };
  }

  private startLoading(): void {
    this.setState((state) => ({ ...state, isLoading: true, hasFailed: false }));
  }

  private endInFailure(error: unknown): Observable<never> {
    this.setState((state) => ({ ...state, isLoading: false, hasFailed: true }));
    reportFault(error, this.errorHandler);
    return EMPTY;
  }
}

function getRows<T>(pages: CursorPage<T>[]): T[] {
  return pages.flatMap((page) => page.results);
}

function getUrlBeyond<T>(side: ListSide, pages: CursorPage<T>[]): string | null | undefined {
  return side === 'top' ? pages[0]?.previous : pages.at(-1)?.next;
}
