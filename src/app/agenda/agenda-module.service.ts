import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { AppRoutingActions } from '@core/routing/app-routing.actions';
import { ModuleTypePath } from '@core/routing/route-paths';

@Injectable({ providedIn: 'root' })
export class AgendaModuleService {
  private readonly store = inject(Store);

  openModuleWithFilterOpen(moduleId: number): void {
    const urlSegments = [moduleId, ModuleTypePath.agenda];
    const extras = { queryParams: { tracksOpen: true } };
    this.store.dispatch(AppRoutingActions.goToAppModule({ urlSegments, extras }));
  }
}
