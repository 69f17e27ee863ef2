/*
 * Gives the app one injectable way into the map state: reads come back as store streams built from
 * MapSelectors, and writes go in as actions through dispatch. It holds nothing itself, so a change
 * shows only after the reducer has handled an action.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { ListPageState } from '@ui/lists/list-page/list-page';
import { LocationMap } from '../map.models';
import { MapDetailPageState } from './map.reducer';
import { LeafletState, MapSelectors } from './map.selectors';

@Injectable({ providedIn: 'root' })
export class MapFacadeService {
  private readonly store = inject(Store);

  getListState(): Observable<ListPageState> {
    return this.store.select(MapSelectors.selectListState);
  }

  /**
   * Each call builds its own selector, so callers with the same moduleId don't share a memoised
   * result.
   */
  getMaps(moduleId: number): Observable<LocationMap[] | undefined> {
    return this.store.select(MapSelectors.selectMaps(moduleId));
  }

  getDetailState(): Observable<MapDetailPageState | undefined> {
    return this.store.select(MapSelectors.selectDetailState);
  }

  getLeafletState(): Observable<LeafletState> {
    return this.store.select(MapSelectors.selectLeafletState);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
