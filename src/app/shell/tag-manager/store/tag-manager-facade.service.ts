/*
 * Gives effects one place to read the stored tags and to dispatch actions, so that they don't
 * depend on the store's feature themselves.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { TrackingTag } from '../tag-manager.models';
import { tagManagerFeature } from './tag-manager.reducer';

@Injectable({ providedIn: 'root' })
export class TagManagerFacadeService {
  private readonly store = inject(Store);

  selectTags(): Observable<TrackingTag[]> {
    return this.store.select(tagManagerFeature.selectTagEntities);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
