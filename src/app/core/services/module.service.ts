/*
 * Takes a user from a module to what it stands for. A click is first told to analytics; then a
 * module with a page becomes a routing action in the store, while a direct link is looked up and
 * its actions are run. The code that runs actions is loaded only when a direct link needs it.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { Store } from '@ngrx/store';
import { firstValueFrom, Observable } from 'rxjs';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
import { ModuleTypePath, RoutePath } from '@core/routing/route-paths';
import { DirectLinkApiService } from './direct-link-api.service';
import { ModuleApiService } from './module-api.service';
import { Module } from './module.models';

/** Opens the sections of an event app. */
@Injectable({ providedIn: 'root' })
export class ModuleService {
  private readonly moduleApiService = inject(ModuleApiService);
  private readonly directLinkApiService = inject(DirectLinkApiService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly analyticsOptionsService = inject(AnalyticsOptionsService);
  private readonly store = inject(Store);
  private readonly injector = inject(Injector);

  getModule(appName: string, moduleId: string | number): Observable<Module> {
    return this.moduleApiService.getModule(appName, moduleId);
  }

  /** A direct link has no page: its actions run instead. Rejects when they can't be fetched. */
  async handleModule(module: Module): Promise<void> {
    // Stands before the branch, so that direct links are counted too, even those whose fetch then
    // fails.
    this.analyticsService.emit(this.analyticsOptionsService.clickItem('module', module.id));
    if (module.type !== 'directlink') {
      const urlSegments = [module.id, ModuleTypePath[module.type]];
      return this.store.dispatch(AppRoutingActions.goToAppModule({ urlSegments }));
    }
    // Takes the first answer only, and rejects if the stream ends without one.
    const directLink = await firstValueFrom(
      this.directLinkApiService.getDirectLinkModule(module.app, module.id),
    );
    // The class is there only after the import, so the injector is asked for it here and not in a
    // field.
    const { ActionHandlerService } = await import('./action-handler.service');
    await this.injector.get(ActionHandlerService).handleActions(directLink?.actions);
  }

  /** The way to a module from its app's root. */
  getRouterCommandsForModule({ id, type }: Module): (string | number)[] {
    // A direct link's way ends at its id, as no page path follows.
    return type === 'directlink' ? [RoutePath.module, id] : [RoutePath.module, id, ModuleTypePath[type]];
  }
}
