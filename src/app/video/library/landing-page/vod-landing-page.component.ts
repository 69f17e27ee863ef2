/*
 * Loads the video module that the route names and shows it in the layout that the module asks for,
 * as a list or in sections. The id goes out with an action, and the module and the loading state
 * come back as signals from the store's facade. A module takes precedence over the loading state,
 * so a spinner or a failure shows only while there is none.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { VodListLayoutComponent } from '../list-layout/vod-list-layout.component';
import { VodSectionsLayoutComponent } from '../sections-layout/vod-sections-layout.component';
import { VodActions } from '../store/vod.actions';
import { VodFacadeService } from '../store/vod-facade.service';
import { VodDisplayMode } from '../vod.models';

@Component({
  selector: 'ov-vod-landing-page',
  imports: [
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    VodListLayoutComponent,
    VodSectionsLayoutComponent,
  ],
  template: `
    <ov-page>
      @if (module(); as module) {
        @switch (module.display_mode) {
          @case (DisplayMode.List) {
            <ov-vod-list-layout animate.enter="ov-fade-in" [moduleData]="module" />
          }
          @case (DisplayMode.Section) {
            <ov-vod-sections-layout animate.enter="ov-fade-in" [moduleData]="module" />
          }
          @default {
            <ov-no-data />
          }
        }
      } @else if (isLoading()) {
        <ov-loading-spinner />
      } @else {
        <ov-load-failure (retry)="load()" />
      }
    </ov-page>
  `,
  styles: `
    @use '../library';

    ov-vod-list-layout,
    ov-vod-sections-layout {
      @include library.surface;

      --ov-animation-duration: 500ms;

      display: flex;
      flex: 1;
      flex-direction: column;
      min-block-size: 0;
    }
  `,
})
export class VodLandingPageComponent {
  private readonly facade = inject(VodFacadeService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  /**
   * The id has to be there on subscription, or toSignal throws. In return the signal is never
   * without a value from the route.
   */
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });

  protected readonly DisplayMode = VodDisplayMode;
  protected readonly module = toSignal(this.facade.getVodModule());
  protected readonly isLoading = toSignal(this.facade.isLoading());

  constructor() {
    // Runs for the first id and for each later one, as the router may keep the page when only the
    // id changes. Since load reads the signal and not the emitted value, the signal's own
    // subscription in the field above must come first.
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.load());
  }

  /**
   * Also serves the retry button, which asks for the current id again.
   */
  protected load(): void {
    this.facade.dispatch(VodActions.getVODModule({ moduleId: this.moduleId() }));
  }
}
