/*
 * Loads the badge design for the current app and shows it once the person and the settings are
 * there too. The three arrive independently: two are plain signals from the stores, while the
 * design sits in a retryable request whose state also tells of failure. The template picks one of
 * badge, failure notice and spinner from them.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { filter } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { retryable } from '@ui/frame/load-failure/retryable';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { BadgeApiService } from './badge-api.service';
import { BadgeComponent } from './badge.component';

/**
 * The order of the branches matters: a complete set of data wins over a failure, and the failure
 * over the spinner. A design that came before the person or the settings still leaves the spinner
 * turning.
 */
@Component({
  selector: 'ov-user-badge-page',
  imports: [
    BadgeComponent,
    ContentScrollbarDirective,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    PageComponent,
  ],
  template: `
    @let design = badge.state().value;
    @let person = me();
    @let app = settings();
    <ov-page>
      <ion-content ovContentScrollbar>
        @if (design && person && app) {
          <div class="stage"><ov-badge [badge]="design" [person]="person" [app]="app" /></div>
        } @else if (badge.state().hasFailed) {
          <ov-load-failure message="USER_BADGE_LOAD_FAILURE" (retry)="badge.retry()" />
        } @else {
          <ov-loading-spinner />
        }
      </ion-content>
    </ov-page>
  `,
  styles: `
    ion-content {
      --background: transparent;
    }

    .stage {
      display: flex;
      justify-content: center;
      min-block-size: 100%;

      @media (width > 768px) {
        align-items: center;
        padding: 1.5rem;
      }
    }

    ov-badge {
      box-shadow: var(--ov-shadow-raised);
    }
  `,
})
export class UserBadgePageComponent {
  private readonly api = inject(BadgeApiService);
  private readonly appCore = inject(AppCoreFacadeService);

  /**
   * Undefined until the store first emits, which the template's condition takes into account.
   */
  protected readonly me = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  protected readonly settings = toSignal(this.appCore.getAppSettings());
  /**
   * The filter holds back empty app names, since the request's address is built from the name.
   */
  protected readonly badge = retryable(this.appCore.getAppName().pipe(filter(Boolean)), (appName) =>
    this.api.getBadge(appName),
  );
}
