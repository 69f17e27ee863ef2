/*
 * Gives the calls code one place to read the stored call and to dispatch, so that services such as
 * the incoming dialog need not know the feature's selectors.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { VideoCallInvite } from '../video-call.models';
import { videoCallFeature } from './video-call.reducer';

@Injectable({ providedIn: 'root' })
export class VideoCallFacadeService {
  private readonly store = inject(Store);

  getCall(): Observable<VideoCallInvite | undefined> {
    return this.store.select(videoCallFeature.selectVideoCall);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
