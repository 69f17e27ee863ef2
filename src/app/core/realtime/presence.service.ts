import { inject, Injectable } from '@angular/core';
import {
  BehaviorSubject,
  combineLatest,
  defer,
  distinctUntilChanged,
  EMPTY,
  map,
  Observable,
  ObservableInput,
  of,
  switchMap,
  tap,
} from 'rxjs';
import { EnvironmentService } from '@core/services/environment.service';
import type { PresenceDatabase } from './presence-database';

/**
 * Who is online. Each device of a signed-in user leaves a time stamp under its id in a hosted database;
 * a person is online while one of their devices has one.
 */
@Injectable({ providedIn: 'root' })
export class PresenceService {
  private readonly environment = inject(EnvironmentService);
  private readonly signedIn = new BehaviorSubject(false);
  /** Loaded with the first sign-in: visitors never need it. */
  private database?: Promise<PresenceDatabase>;

  signInWithToken(token: string): Observable<unknown> {
    if (!this.environment.firebase.apiKey) return EMPTY;
    return this.use((database) => database.signIn(token)).pipe(tap(() => this.signedIn.next(true)));
  }

  signOut(): Observable<unknown> {
    this.signedIn.next(false);
    return this.database ? this.use((database) => database.signOut()) : of(undefined);
  }

  updatePresence(presenceId: string): Observable<void> {
    return this.use((database) => database.stamp(presenceId));
  }

  getPresence(presenceId: string): Observable<boolean> {
    return this.use(
      (database) =>
        new Observable<boolean>((subscriber) =>
          database.follow(presenceId, (isOnline) => subscriber.next(isOnline)),
        ),
    );
  }

  /** Gives nothing until this user is signed in to the database. */
  isOnline(presenceIds: string[] = []): Observable<boolean> {
    return this.signedIn.pipe(
      distinctUntilChanged(),
      switchMap((signedIn) =>
        signedIn ? combineLatest(presenceIds.map((id) => this.getPresence(id))) : EMPTY,
      ),
      map((devices) => devices.includes(true)),
      distinctUntilChanged(),
    );
  }

  private use<T>(work: (database: PresenceDatabase) => ObservableInput<T>): Observable<T> {
    return defer(() => (this.database ??= this.load())).pipe(switchMap(work));
  }

  private async load(): Promise<PresenceDatabase> {
    try {
      const { PresenceDatabase } = await import('./presence-database');
      return new PresenceDatabase(this.environment.firebase);
    } catch (error) {
      // The next use tries again.
      this.database = undefined;
      throw error;
    }
  }
}
