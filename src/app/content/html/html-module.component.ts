/*
 * Loads the HTML of the module whose id is in the route and gives the outcome to the template. It
 * has no actions, effects or reducer of its own: the component calls the API service directly.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { injectForOpenApp } from '@core/store/app-request';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { retryable } from '@ui/frame/load-failure/retryable';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { HtmlApiService } from './html-api.service';

/** A page that the organiser has written. */
@Component({
  selector: 'ov-html',
  imports: [
    CompileHtmlDirective,
    ContentScrollbarDirective,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    PageComponent,
  ],
  templateUrl: './html-module.component.html',
  styleUrl: './html-module.component.scss',
})
export class HtmlModuleComponent {
  private readonly api = inject(HtmlApiService);
  /**
   * Obtained in a field initialiser, where injection is allowed; the function it returns is then
   * called from the loader below.
   */
  private readonly forOpenApp = injectForOpenApp();

  /**
   * The loader builds a new request from the id at each call. It uses api and forOpenApp, so both
   * fields have to be declared above this one.
   */
  protected readonly page = retryable(injectRouteId(RouteParam.moduleId), (id) =>
    this.forOpenApp((appName) => this.api.getHtmlModule(appName, id)),
  );
}
