import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { ListPageState } from '@ui/lists/list-page/list-page';
import { LocationMap } from '../map.models';
import { LeafletState, MapDetailPageState, mapFeature } from './map.reducer';

@Injectable({ providedIn: 'root' })
export class MapFacadeService {
  private readonly store = inject(Store);

  getListState(): Observable<ListPageState> {
    return this.store.select(mapFeature.selectMapsListPageState);
  }

  getMaps(moduleId: number): Observable<LocationMap[] | undefined> {
    return this.store.select(mapFeature.selectModuleMaps(moduleId));
  }

  getDetailState(): Observable<MapDetailPageState | undefined> {
    return this.store.select(mapFeature.selectMapDetailPageState);
  }

  getLeafletState(): Observable<LeafletState> {
    return this.store.select(mapFeature.selectLeafletState);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
