import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { BehaviorSubject, Observable, takeUntil, tap } from 'rxjs';
import { inBackground } from '@core/rest/background-request';
import { AppCoreActions } from '@core/store/app-core.actions';

/** A list of the open app, kept from when it is fetched until an app is opened again. */
export class AppScopedList<T> {
  private readonly http = inject(HttpClient);
  private readonly appLeft$ = inject(Actions).pipe(ofType(AppCoreActions.initialiseApp));

  private readonly list = new BehaviorSubject<T[]>([]);
  readonly list$ = this.list.asObservable();

  constructor() {
    this.appLeft$.subscribe(() => this.list.next([]));
  }

  fetch(url: string): Observable<T[]> {
    return this.http.get<T[]>(url, inBackground()).pipe(
      takeUntil(this.appLeft$),
      tap((list) => this.list.next(list)),
    );
  }
}
