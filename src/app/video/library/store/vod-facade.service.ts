/*
 * Gives components one way into the video library's part of the NgRx store: values come out as
 * streams, which start with the current one, and actions go in through `dispatch`.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { VideoLibraryModuleData, VodActiveVideo } from '../vod.models';
import { VodSelectors } from './vod.selectors';

@Injectable({ providedIn: 'root' })
export class VodFacadeService {
  private readonly store = inject(Store);

  /**
   * `undefined` until the module has been read, after a failed read, and while another is being
   * read.
   */
  getVodModule(): Observable<VideoLibraryModuleData | undefined> {
    return this.store.select(VodSelectors.moduleData);
  }

  isLoading(): Observable<boolean> {
    return this.store.select(VodSelectors.isLoading);
  }

  getActiveVideo(): Observable<VodActiveVideo | undefined> {
    return this.store.select(VodSelectors.activeVideo);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
