import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { ModuleTypePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';

@Injectable({ providedIn: 'root' })
export class AgendaModuleService {
  private readonly store = inject(Store);

  openModuleWithFilterOpen(moduleId: number): void {
    const urlSegments = [moduleId, ModuleTypePath.agenda];
    const extras = { queryParams: { tracksOpen: true } };
    this.store.dispatch(AppRoutingActions.goToAppModule({ urlSegments, extras }));
  }
}
