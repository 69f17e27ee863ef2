/*
 * Loads the open app's adverts once there is access and an app name, then shows them in turn. A
 * timer drives a step counter that knows nothing of the list, and `ad` combines the two. Clicks go
 * to the banner service.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, combineLatest, EMPTY, filter, interval, map, switchMap } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { BannerAdApiService } from './banner-ad-api.service';
import { BannerAdService } from './banner-ad.service';

/**
 * Milliseconds for which each advert stays.
 */
const ROTATION = 4000;

/** The app's adverts, one after another. */
@Component({
  selector: 'ov-banner-ad',
  template: `
    @if (ad(); as ad) {
      <button type="button" tabindex="-1" (click)="service.handleBannerClick(ad)">
        <!-- Each advert has a picture of its own, so that one slides out while the next slides in. -->
        @for (shown of [ad]; track shown.id) {
          <img
            animate.enter="enter"
            animate.leave="leave"
            [class.isClickable]="shown.url"
            [src]="shown.image"
            [alt]="shown.url ?? ''"
          />
        }
      </button>
    }
  `,
  styleUrl: './banner-ad.component.scss',
  host: { 'aria-hidden': 'true', '[class.inside-module]': 'moduleId()' },
})
export class BannerAdComponent {
  private readonly api = inject(BannerAdApiService);
  protected readonly service = inject(BannerAdService);

  /** Of the module on whose page it stands. */
  readonly moduleId = input<number | string>();

  /**
   * The error is caught inside `switchMap`, so a failed request ends only itself and a later app
   * can still load its adverts. Sorting works on a copy and fixes the rotation to ascending ids.
   */
  private readonly ads = toSignal(
    combineLatest([
      inject(AuthenticationFacadeService).hasAppAccess(),
      inject(AppCoreFacadeService).getAppName(),
    ]).pipe(
      filter(([hasAccess, appName]) => hasAccess && !!appName),
      switchMap(([, appName]) => this.api.getBannerAds(appName!).pipe(catchError(() => EMPTY))),
      map((ads) => [...ads].sort((a, b) => a.id - b.id)),
    ),
    { initialValue: [] },
  );
  /**
   * `interval` first emits 0, after one full period. Adding one makes that the second step;
   * otherwise the first advert would stay for two periods.
   */
  private readonly step = toSignal(interval(ROTATION).pipe(map((count) => count + 1)), { initialValue: 0 });

  /**
   * With three adverts, step 5 shows index 2. An empty list gives `step % 0`, which is NaN; `at`
   * reads that as index 0 and returns undefined, so nothing is drawn.
   */
  protected readonly ad = computed(() => this.ads().at(this.step() % this.ads().length));
}
