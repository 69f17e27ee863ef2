import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { IframeModuleData } from '../iframe.models';
import { iframeFeature } from './iframe.reducer';

@Injectable({ providedIn: 'root' })
export class IframeFacadeService {
  private readonly store = inject(Store);

  getModule(moduleId: number): Observable<IframeModuleData | undefined> {
    return this.store.select(iframeFeature.selectIframeModule(moduleId));
  }

  getInitialising(): Observable<boolean | undefined> {
    return this.store.select(iframeFeature.selectInitialising);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
