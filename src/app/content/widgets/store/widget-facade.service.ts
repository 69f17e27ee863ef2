import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { WallRow } from '../widget-layout';
import { widgetFeature } from './widget.reducer';

@Injectable({ providedIn: 'root' })
export class WidgetFacadeService {
  private readonly store = inject(Store);

  getInitialising(): Observable<boolean> {
    return this.store.select(widgetFeature.selectInitialising);
  }

  getRows(moduleId: number): Observable<WallRow[] | undefined> {
    return this.store.select(widgetFeature.selectWall(moduleId));
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
