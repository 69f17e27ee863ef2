import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { VideoLibraryModuleData, VodActiveVideo } from '../vod.models';
import { vodFeature } from './vod.reducer';

@Injectable({ providedIn: 'root' })
export class VodFacadeService {
  private readonly store = inject(Store);

  getVodModule(): Observable<VideoLibraryModuleData | undefined> {
    return this.store.select(vodFeature.selectModule);
  }

  isLoading(): Observable<boolean> {
    return this.store.select(vodFeature.selectIsLoading);
  }

  getActiveVideo(): Observable<VodActiveVideo | undefined> {
    return this.store.select(vodFeature.selectVideo);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
