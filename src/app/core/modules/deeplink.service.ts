/*
 * Turns a link into a navigation to a page of an event app. It reads the page, the app and the
 * item from the link, loads the target's settings beside those of the open app, records the
 * container app or the portal, and then navigates. A link without a known action or an app is
 * ignored, and a failed lookup ends quietly without navigation.
 */
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, EMPTY, forkJoin, take, takeUntil } from 'rxjs';
import { PortalService } from '@core/portals/portal.service';
import { RoutePath } from '@core/routing/route-paths';
import { ContainerService } from '@core/services/container.service';
import { AppCoreApiService } from '@core/store/app-core-api.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { CurrentPersonService } from '@core/store/current-person.service';

/** What a link can ask for, and the page that shows it. The first that a link names counts. */
const DeeplinkAction = {
  'open-session': RoutePath.session,
  'open-module': RoutePath.module,
  'open-infopage': RoutePath.infoPage,
  'open-company': RoutePath.company,
  'open-map': RoutePath.map,
  'open-profile': RoutePath.person,
  'open-survey': RoutePath.poll,
  'open-qanda': RoutePath.qanda,
  'open-poll': RoutePath.livePoll,
};

/** Follows the links of alerts and push messages, which may lead into another event app. */
@Injectable({ providedIn: 'root' })
export class DeeplinkService {
  private readonly appCoreApi = inject(AppCoreApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly container = inject(ContainerService);
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly portals = inject(PortalService);
  private readonly router = inject(Router);

  handle(link: string): void {
    // Searches the whole link, so the action may stand in its path or in a query value.
    const page = Object.entries(DeeplinkAction).find(([action]) => link.includes(action))?.[1];
    // Without a '?', indexOf gives -1 and slice keeps just the last character, so no app is found
    // and the link is ignored.
    const query = new URLSearchParams(link.slice(link.indexOf('?')));
    const appName = query.get('targetAppUrl');
    const itemId = query.get('id');
    if (!page || !appName) return;

    // forkJoin waits for each source to complete, so the store's stream, which stays open, needs
    // take(1). A change of person while it waits cancels the navigation.
    forkJoin({
      target: this.appCoreApi.getAppSettings(appName),
      current: this.appCore.getAppSettings().pipe(take(1)),
      isContainerApp: this.container.isContainerApp(appName),
    })
      .pipe(
        catchError(() => EMPTY),
        takeUntil(this.currentPerson.changed$),
      )
      .subscribe(({ target, current, isContainerApp }) => {
        if (isContainerApp) {
          this.container.setApp(target.url_name);
        } else if (current && current.url_name !== target.url_name) {
          this.portals.setPortalConfigForApp(target.url_name, {
            target: target.url_name,
            portal: current.url_name,
            portal_name: current.name,
          });
        }
        // The id is passed as a command of its own, so slashes in it are encoded. Without an id
        // the page is dropped too, and the link opens the app's root.
        void this.router.navigate(['/', appName, ...(itemId ? [page, itemId] : [])]);
      });
  }
}
