import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { distinctUntilChanged, map, switchMap } from 'rxjs';
import { RouteParam } from '@core/routing/route-paths';
import { NavigationFacadeService } from '@shell/navigation/navigation-facade.service';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { SafeUrlPipe } from '@ui/pipes/safe-url.pipe';
import { IframeActions } from './store/iframe.actions';
import { IframeFacadeService } from './store/iframe-facade.service';

/** Shows a page from outside of the platform. */
@Component({
  selector: 'ov-iframe',
  imports: [LoadingSpinnerComponent, NoDataComponent, PageComponent, SafeUrlPipe],
  templateUrl: './iframe.component.html',
  styleUrl: './iframe.component.scss',
})
export class IframeComponent implements OnDestroy {
  private readonly facade = inject(IframeFacadeService);

  private readonly moduleId$ = inject(ActivatedRoute).params.pipe(
    map((params) => Number.parseInt(params[RouteParam.moduleId], 10)),
    distinctUntilChanged(),
  );
  private readonly moduleId = toSignal(this.moduleId$);
  private readonly modules = toSignal(inject(NavigationFacadeService).getModules());

  protected readonly initialising = toSignal(this.facade.getInitialising());
  protected readonly module = toSignal(this.moduleId$.pipe(switchMap((id) => this.facade.getModule(id))));
  protected readonly title = computed(() => this.modules()?.find(({ id }) => id === this.moduleId())?.name);
  /** Other addresses would show the client inside itself. */
  protected readonly url = computed(() => {
    const url = this.module()?.iframe_url.trim() ?? '';
    return /^https?:\/\//i.test(url) ? url : undefined;
  });

  constructor() {
    this.moduleId$
      .pipe(takeUntilDestroyed())
      .subscribe((moduleId) => this.facade.dispatch(IframeActions.enterPage({ moduleId })));
  }

  ngOnDestroy(): void {
    this.facade.dispatch(IframeActions.leavePage());
  }
}
