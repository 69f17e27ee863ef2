/*
 * Stands between the components and the live stream state: selectors give out what is in the
 * store, and changes go in as actions. It holds nothing itself.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { LiveStream } from '../../video.models';
import { liveStreamFeature } from './live-stream.reducer';

@Injectable({ providedIn: 'root' })
export class LiveStreamFacadeService {
  private readonly store = inject(Store);

  /** The open module's streams that match the search, in the organiser's order. */
  getFilteredStreams(): Observable<LiveStream[] | undefined> {
    return this.store.select(liveStreamFeature.selectFilteredStreams);
  }

  /**
   * Turns false once a load has succeeded or failed.
   */
  getListInitialising(): Observable<boolean> {
    return this.store.select(liveStreamFeature.selectInitialising);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
