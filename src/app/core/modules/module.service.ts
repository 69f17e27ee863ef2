import { inject, Injectable, Injector } from '@angular/core';
import { firstValueFrom, Observable } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { ModuleTypePath, RoutePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { CurrentPersonService } from '@core/store/current-person.service';
import { DirectLinkApiService } from './direct-link-api.service';
import { ModuleApiService } from './module-api.service';
import { Module } from './module.models';

/** Opens the sections of an event app. */
@Injectable({ providedIn: 'root' })
export class ModuleService {
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly moduleApi = inject(ModuleApiService);
  private readonly directLinkApi = inject(DirectLinkApiService);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly injector = inject(Injector);

  getModule(appName: string, moduleId: string | number): Observable<Module> {
    return this.moduleApi.getModule(appName, moduleId);
  }

  /** A direct link has no page: its actions run instead. Rejects when there is nothing to open. */
  async handleModule(module: Module): Promise<void> {
    this.analytics.emit(this.analyticsOptions.clickItem('module', module.id));
    const page = getPage(module);
    if (page)
      return this.routing.dispatch(AppRoutingActions.goToAppModule({ urlSegments: [module.id, page] }));

    const isTheirs = this.currentPerson.remember();
    const directLink = await firstValueFrom(this.directLinkApi.getDirectLinkModule(module.app, module.id));
    if (!directLink) throw new Error(`Module ${module.id} can't be opened.`);
    const { ActionHandlerService } = await import('@shell/configured-actions/action-handler.service');
    if (isTheirs()) await this.injector.get(ActionHandlerService).handleActions(directLink.actions);
  }

  /** The way to a module from its app's root. */
  getRouterCommandsForModule(module: Module): (string | number)[] {
    const page = getPage(module);
    return page ? [RoutePath.module, module.id, page] : [RoutePath.module, module.id];
  }
}

/** Neither direct links have one, nor modules of a type that is newer than this client. */
function getPage({ type }: Module): string | undefined {
  return type === 'directlink' ? undefined : ModuleTypePath[type];
}
