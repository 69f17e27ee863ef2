/*
 * Turns a paged list's requests into reads of one library and offers the results to templates as
 * signals. A request that reaches `fetchResource` is given the open app's name and passed to the
 * subclass's `read`, which picks the endpoint; the answer comes back through the base class's
 * streams and ends up in `rows`. The stores differ in what they read and in how they treat a
 * search text: one changes endpoint for it, one asks the server nothing without it, and the two
 * for sections pass it on with the rest of the request.
 */
import { computed, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Observable, of, Subject, tap } from 'rxjs';
import { readRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { injectForOpenApp } from '@core/store/app-request';
import { PageRequest, PageResult } from '@ui/lists/list.models';
import { PaginatedResourceStore } from '@ui/lists/paginated-resource.store';
import { Video } from '../video.models';
import { VodApiService } from './vod-api.service';
import { VideoSection } from './vod.models';
import { VodService } from './vod.service';

/** A list of the open library. It lives no longer than that library is shown. */
@Injectable()
export abstract class LibraryPaginationStore<T> extends PaginatedResourceStore<T> {
  protected readonly api = inject(VodApiService);
  /**
   * Taken once from the snapshot, so a store stays with the module it was created under.
   */
  protected readonly moduleId = readRouteId(inject(ActivatedRoute).snapshot.params, RouteParam.moduleId);
  private readonly forOpenApp = injectForOpenApp();

  /**
   * Without an initial value these signals are `undefined` until their streams emit, hence the
   * fallbacks in `rows` and `searchText`.
   */
  private readonly query = toSignal(this.query$);
  private readonly resource = toSignal(this.resource$);

  readonly rows = computed(() => this.resource()?.results ?? []);
  readonly isLoading = toSignal(this.isLoading$);
  readonly hasFailed = toSignal(this.hasFailed$);
  readonly hasReachedEnd = toSignal(this.hasReachedEnd$);
  readonly searchText = computed(() => this.query()?.search ?? '');

  protected abstract read(appName: string, request: PageRequest): Observable<PageResult<T>>;

  protected fetchResource(request: PageRequest): Observable<PageResult<T>> {
    return this.forOpenApp((appName) => this.read(appName, request));
  }
}

/** All of the library's videos, or those that a search finds. */
@Injectable()
export class VideoPaginationStore extends LibraryPaginationStore<Video> {
  /** Those that no search has narrowed. */
  private readonly modulePage$ = new Subject<PageResult<Video>>();

  /**
   * Subscribes while the store is being built, before a page can pass through. A `Subject` replays
   * nothing, so a later subscription would miss the first page.
   */
  readonly featured = toSignal(inject(VodService).getFeatured(this.modulePage$));

  protected read(appName: string, request: PageRequest): Observable<PageResult<Video>> {
    // Hits bypass `modulePage$`, so a search can't decide which video is featured.
    if (request.search) return this.api.search(appName, this.moduleId, request);
    return this.api
      .getModuleVideos(appName, this.moduleId, request)
      .pipe(tap((page) => this.modulePage$.next(page)));
  }
}

@Injectable()
export class VideoSearchPaginationStore extends LibraryPaginationStore<Video> {
  protected read(appName: string, request: PageRequest): Observable<PageResult<Video>> {
    return request.search ? this.api.search(appName, this.moduleId, request) : of({ count: 0, results: [] });
  }
}

@Injectable()
export class SectionPaginationStore extends LibraryPaginationStore<VideoSection> {
  protected read(appName: string, request: PageRequest): Observable<PageResult<VideoSection>> {
    return this.api.getVodSections(appName, this.moduleId, request);
  }

  /**
   * A section has no numeric id, so its slug tells the rows apart.
   */
  protected override getItemId({ title_slug }: VideoSection): string {
    return title_slug;
  }
}

@Injectable()
export class SectionVideoPaginationStore extends LibraryPaginationStore<Video> {
  private slug = '';

  /** Comes before `initialise`. */
  setSection({ title_slug }: VideoSection): void {
    this.slug = title_slug;
  }

  protected read(appName: string, request: PageRequest): Observable<PageResult<Video>> {
    return this.api.getSectionVideos(appName, this.moduleId, this.slug, request);
  }
}
