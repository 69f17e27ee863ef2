/*
 * Carries out what choosing an info page means, as the page itself is configured: run its actions
 * or open its details.
 */
import { inject, Injectable } from '@angular/core';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { ActionHandlerService } from '@shell/configured-actions/action-handler.service';
import { InfoPage } from './info-page.models';

@Injectable({ providedIn: 'root' })
export class InfoPageService {
  private readonly actionHandler = inject(ActionHandlerService);
  private readonly routing = inject(AppRoutingFacadeService);

  /**
   * Any other infobooth_toggle does nothing. The actions are started without waiting for them to
   * finish, and are passed on even if undefined. A page with id 12 is opened with the segments
   * [RoutePath.infoPage, 12].
   */
  doPageAction({ id, infobooth_toggle, actions }: InfoPage): void {
    if (infobooth_toggle === 'actions') {
      void this.actionHandler.handleActions(actions);
    } else if (infobooth_toggle === 'infobooth') {
      this.routing.dispatch(AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.infoPage, id] }));
    }
  }
}
