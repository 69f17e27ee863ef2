/*
 * Shows one module's wall of tiles and turns what happens on it into store actions. The route's
 * module id drives everything: each id it gives dispatches an enter action and switches the rows
 * to that module's stream. State lives behind the facade, so the component only reads signals and
 * dispatches.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { WidgetActions } from '../store/widget.actions';
import { WidgetFacadeService } from '../store/widget-facade.service';
import { WidgetColumn } from '../widget.models';
import { WidgetComponent } from '../widget/widget.component';

@Component({
  selector: 'ov-widget-page',
  imports: [
    ContentScrollbarDirective,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    TranslatePipe,
    WidgetComponent,
  ],
  templateUrl: './widget-page.component.html',
  styles: `
    .wall {
      max-inline-size: 780px;
      margin-inline: auto;
      padding: 10px;
    }

    .row {
      display: flex;
      flex-wrap: wrap;
    }
  `,
})
export class WidgetPageComponent {
  private readonly facade = inject(WidgetFacadeService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  /**
   * requireSync makes this throw unless the route stream gives an id at once. In return the
   * signal's type has no undefined, and enter() can read it from its first call.
   */
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });

  protected readonly initialising = toSignal(this.facade.getInitialising());
  /**
   * switchMap drops the former module's rows stream when the id changes. The signal is undefined
   * until the first rows arrive.
   */
  protected readonly rows = toSignal(this.moduleId$.pipe(switchMap((id) => this.facade.getRows(id))));

  constructor() {
    // Runs after the field initialisers, so the moduleId signal is already subscribed and filled
    // when enter() reads it.
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
  }

  protected enter(): void {
    this.facade.dispatch(WidgetActions.enterPage({ moduleId: this.moduleId() }));
  }

  protected runActions(widget: WidgetColumn): void {
    this.facade.dispatch(WidgetActions.widgetClick({ widget }));
  }
}
