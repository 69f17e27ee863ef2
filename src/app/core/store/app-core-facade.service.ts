import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { AppSettings } from './app-settings.models';
import {
  selectAppInitialising,
  selectAppName,
  selectAppSettings,
  selectOneSignalUserId,
} from './app-core.reducer';

/** Which event app is open, and its settings. Every stream gives its current value at once and never completes. */
@Injectable({ providedIn: 'root' })
export class AppCoreFacadeService {
  private readonly store = inject(Store);

  getAppInitialising(): Observable<boolean> {
    return this.store.select(selectAppInitialising);
  }

  getAppName(): Observable<string | undefined> {
    return this.store.select(selectAppName);
  }

  getAppSettings(): Observable<AppSettings | undefined> {
    return this.store.select(selectAppSettings);
  }

  getOneSignalUserId(): Observable<string | undefined> {
    return this.store.select(selectOneSignalUserId);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
