/*
 * Finds the outside page of the module in the route and gives it to the template, with its title
 * and loading state. Entering asks for all iframe modules of the app through the store; the one to
 * show is then selected by id, while the title comes from the navigation's modules.
 */
import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { NavigationFacadeService } from '@core/navigation/store/navigation-facade.service';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { SafeUrlPipe } from '@ui/pipes/safe-url.pipe';
import { IframeFacadeService } from './store/iframe-facade.service';
import { IframeActions } from './store/iframe.actions';

/** Shows a page from outside of the platform. */
@Component({
  selector: 'ov-iframe',
  imports: [LoadFailureComponent, LoadingSpinnerComponent, NoDataComponent, PageComponent, SafeUrlPipe],
  templateUrl: './iframe.component.html',
  styleUrl: './iframe.component.scss',
})
export class IframeComponent implements OnDestroy {
  private readonly facade = inject(IframeFacadeService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });
  private readonly modules = toSignal(inject(NavigationFacadeService).getModules());

  protected readonly initialising = toSignal(this.facade.getInitialising());
  protected readonly hasFailed = toSignal(this.facade.hasFailed());
  /**
   * switchMap moves to the new module's selector when the id changes. Undefined when the store
   * holds no entry for the id.
   */
  protected readonly module = toSignal(this.moduleId$.pipe(switchMap((id) => this.facade.getModule(id))));
  /**
   * Undefined while the navigation's modules are missing or none has this id.
   */
  protected readonly title = computed(() => this.modules()?.find(({ id }) => id === this.moduleId())?.name);

  constructor() {
    // The moduleId signal subscribed earlier, as a field, so load() can read the id from it.
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.load());
  }

  /**
   * Leaving also ends a request that is still under way.
   */
  ngOnDestroy(): void {
    this.facade.dispatch(IframeActions.leavePage());
  }

  protected load(): void {
    this.facade.dispatch(IframeActions.enterPage({ moduleId: this.moduleId() }));
  }
}
