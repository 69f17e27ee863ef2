import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Title } from '@angular/platform-browser';
import { ActivatedRouteSnapshot, NavigationEnd, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import {
  BehaviorSubject,
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  filter,
  map,
  merge,
  Observable,
  shareReplay,
  startWith,
  Subject,
  Subscription,
  switchMap,
} from 'rxjs';
import { selectAppSettings } from '@core/store/app-core.reducer';
import { getTitleSelector } from './title-selectors';

/** A route's `data.title`: a text's key, or the name of a selector that its feature registered. */
export type TitleDeclaration = { static: string } | { fromSelector: string };

/** Keeps the browser tab's text: "(unread) page | app". */
@Injectable({ providedIn: 'root' })
export class TitleService {
  private readonly title = inject(Title);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  private readonly pageName = new Subject<string>();
  private readonly pageName$ = this.getPageName().pipe(shareReplay({ bufferSize: 1, refCount: true }));
  /** What the open page is called, for those who hear of a change of page. */
  readonly openPage = toSignal(this.pageName$);

  private readonly unreadCounts = new BehaviorSubject<Observable<number>[]>([]);
  private composing?: Subscription;

  initialise(): void {
    this.composing ??= combineLatest([this.getUnreadCount(), this.pageName$, this.getAppName()]).subscribe(
      ([unread, pageName, appName]) =>
        this.title.setTitle(
          (unread > 0 ? `(${unread}) ` : '') + [pageName, appName].filter(Boolean).join(' | '),
        ),
    );
  }

  /** For a page that loads its name itself. It holds until the next navigation. */
  setPageTitle(pageName: string): void {
    this.pageName.next(pageName);
  }

  /** Adds a feature's number of unread things to the one in the title. */
  addUnreadCount(count$: Observable<number>): void {
    this.unreadCounts.next([...this.unreadCounts.value, count$]);
  }

  private getUnreadCount(): Observable<number> {
    return this.unreadCounts.pipe(
      switchMap((counts) => combineLatest([...counts.map((count$) => count$.pipe(startWith(0))), [0]])),
      map((counts) => counts.reduce((sum, count) => sum + count, 0)),
      distinctUntilChanged(),
    );
  }

  private getPageName(): Observable<string> {
    const declared$ = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      startWith(undefined),
      switchMap(() => this.getDeclaredName()),
    );
    return merge(declared$, this.pageName).pipe(
      filter((name) => !!name),
      startWith(''),
      distinctUntilChanged(),
    );
  }

  private getDeclaredName(): Observable<string> {
    const declaration = findDeclaration(this.router.routerState.snapshot.root);
    if (!declaration) return EMPTY;
    if ('static' in declaration) return this.translate.stream(declaration.static);
    const selector = getTitleSelector(declaration.fromSelector);
    return selector ? this.store.select(selector).pipe(map((name) => name ?? '')) : EMPTY;
  }

  private getAppName(): Observable<string | undefined> {
    return this.store.select(selectAppSettings).pipe(
      map((settings) => settings?.name),
      distinctUntilChanged(),
    );
  }
}

/** The deepest route's, of those that have one. */
function findDeclaration(root: ActivatedRouteSnapshot): TitleDeclaration | undefined {
  let declaration: TitleDeclaration | undefined;
  for (let route: ActivatedRouteSnapshot | null = root; route; route = route.firstChild) {
    declaration = route.data['title'] ?? declaration;
  }
  return declaration;
}
