/*
 * Leads to the agenda of a given module by dispatching a routing action.
 */
import { inject, Injectable } from '@angular/core';
import { ModuleTypePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';

@Injectable({ providedIn: 'root' })
export class AgendaModuleService {
  private readonly routing = inject(AppRoutingFacadeService);

  openModuleWithFilterOpen(moduleId: number): void {
    // For module 12 the segments are 12 and the agenda's type path; tracksOpen goes along as a
    // query parameter, not as a segment.
    const urlSegments = [moduleId, ModuleTypePath.agenda];
    const extras = { queryParams: { tracksOpen: true } };
    this.routing.dispatch(AppRoutingActions.goToAppModule({ urlSegments, extras }));
  }
}
