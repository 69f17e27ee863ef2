/*
 * Shows a single portal app, chosen by the module and app ids in the route. The page dispatches
 * what happens, such as entering, registering, moving on to the app or leaving, and reads the app
 * and the entering state back from the store as signals.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCard } from '@ionic/angular/ion-card';
import { IonContent } from '@ionic/angular/ion-content';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { TranslatePipe } from '@ngx-translate/core';
import { readRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { PortalDatePipe } from '../portal-date.pipe';
import { PortalApp, PortalRouteParam } from '../portal.models';
import { PortalInfoPageActions } from '../store/portal.actions';
import { PortalFacadeService } from '../store/portal-facade.service';

@Component({
  selector: 'ov-portal-info-page',
  imports: [
    CompileHtmlDirective,
    ContentScrollbarDirective,
    IconComponent,
    IonButton,
    IonCard,
    IonContent,
    IonProgressBar,
    LoadingSpinnerComponent,
    PageComponent,
    PortalDatePipe,
    TranslatePipe,
  ],
  templateUrl: './portal-info-page.component.html',
  styleUrl: './portal-info-page.component.scss',
})
export class PortalInfoPageComponent implements OnDestroy {
  private readonly facade = inject(PortalFacadeService);

  /**
   * Undefined until the store gives an app, as toSignal has no initial value here.
   */
  protected readonly portalApp = toSignal(this.facade.getSinglePortalApp());
  protected readonly entering = toSignal(this.facade.getEntering());

  constructor() {
    // Angular can keep this component when only the parameters change, so enterPage is dispatched
    // for each new set and not just once. Both ids are read from the same params object and
    // therefore belong together.
    inject(ActivatedRoute)
      .params.pipe(takeUntilDestroyed())
      .subscribe((params) =>
        this.facade.dispatch(
          PortalInfoPageActions.enterPage({
            moduleId: readRouteId(params, RouteParam.moduleId),
            appId: readRouteId(params, PortalRouteParam.portalAppId),
          }),
        ),
      );
  }

  /**
   * Runs when the page is destroyed, not when it switches to another app; in that case a new
   * enterPage follows without a leavePage.
   */
  ngOnDestroy(): void {
    this.facade.dispatch(PortalInfoPageActions.leavePage());
  }

  protected register(url: string): void {
    this.facade.dispatch(PortalInfoPageActions.register({ url }));
  }

  protected goToPortalApp(portalApp: PortalApp): void {
    this.facade.dispatch(PortalInfoPageActions.goToPortalApp({ portalApp }));
  }
}
