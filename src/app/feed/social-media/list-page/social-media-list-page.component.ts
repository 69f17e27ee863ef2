/*
 * Shows the networks of the module whose id is in the route, or else a spinner or a retry. The
 * component holds no data of its own: it dispatches entering, leaving and clicks through the
 * facade, and the state that comes back decides what the template shows. A failure appears only
 * once initialising has ended without a module.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { currentValue } from '@core/store/current-value';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { Network } from '../networks';
import { SocialMediaFacadeService } from '../store/social-media-facade.service';
import { SocialMediaListPageActions } from '../store/social-media.actions';
import { SocialMediaListComponent } from './social-media-list.component';

@Component({
  selector: 'ov-social-media-list-page',
  imports: [LoadFailureComponent, LoadingSpinnerComponent, PageComponent, SocialMediaListComponent],
  template: `
    <ov-page>
      @if (state().module; as module) {
        <ov-social-media-list [socialMediaModule]="module" (networkClick)="open(module.id, $event)" />
      } @else if (state().initialising) {
        <ov-loading-spinner />
      } @else {
        <ov-load-failure (retry)="load()" />
      }
    </ov-page>
  `,
})
export class SocialMediaListPageComponent implements OnDestroy {
  private readonly facade = inject(SocialMediaFacadeService);
  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);

  /**
   * requireSync holds because a store selection emits its current value on subscription; with a
   * source that emits later, toSignal would throw.
   */
  protected readonly state = toSignal(this.facade.getSocialMediaListPageState(), { requireSync: true });

  constructor() {
    // The router can keep this component when only the id changes, so each id that arrives starts
    // a load of its own.
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe((id) => this.load(id));
  }

  ngOnDestroy(): void {
    // Stops a request still under way and drops the module, so that the next visit doesn't begin
    // with the old list.
    this.facade.dispatch(SocialMediaListPageActions.leavePage());
  }

  /**
   * A retry passes no id and so takes the route's current one.
   */
  protected load(socialMediaModuleId = currentValue(this.moduleId$)): void {
    this.facade.dispatch(SocialMediaListPageActions.enterPage({ socialMediaModuleId }));
  }

  protected open(moduleId: number, network: Network): void {
    this.facade.dispatch(SocialMediaListPageActions.goToNetwork({ moduleId, network }));
  }
}
