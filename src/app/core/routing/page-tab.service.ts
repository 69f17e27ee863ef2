import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { getRequestedUrl } from './requested-url';
import { AppRoutingActions } from './store/app-routing.actions';
import { AppRoutingFacadeService } from './store/app-routing-facade.service';

/**
 * The address names the tab that a page shows, so that Back and a reload lead to it again:
 *
 *     protected readonly tab = signal(this.pageTab.read(VENUE_TABS) ?? 'rooms');
 */
@Injectable({ providedIn: 'root' })
export class PageTabService {
  private readonly router = inject(Router);
  private readonly routing = inject(AppRoutingFacadeService);
  private written?: { path: string; tab: string | number };

  constructor() {
    this.router.events.pipe(filter((event) => event instanceof NavigationEnd)).subscribe(() => {
      const { path, tab } = this.written ?? {};
      // Who chooses the open page in the menu again stays at their tab.
      if (this.router.url === path) this.write(tab);
      else if (!this.router.url.startsWith(`${path}?`)) this.written = undefined;
    });
  }

  /** Nothing where the page doesn't have it, or has it no longer. */
  read<T extends string | number>(tabs: readonly T[]): T | undefined {
    const { tab } = this.router.parseUrl(this.router.url).queryParams;
    return tabs.find((name) => String(name) === tab);
  }

  /** Without a tab the address is that of the page alone. */
  write(tab?: string | number): void {
    const [path, requested] = [this.router.url, getRequestedUrl(this.router)].map(
      (url) => url.split(/[?#]/)[0],
    );
    // Somebody is already leaving for another page.
    if (requested !== path) return;
    this.written = tab === undefined ? undefined : { path, tab };
    this.routing.dispatch(
      AppRoutingActions.goToPage({ urlSegments: [path], extras: { queryParams: { tab }, replaceUrl: true } }),
    );
  }
}
