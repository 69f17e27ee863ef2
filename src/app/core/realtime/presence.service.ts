import { inject, Injectable } from '@angular/core';
import type { Auth } from 'firebase/auth';
import type { Database } from 'firebase/database';
import {
  BehaviorSubject,
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  filter,
  from,
  map,
  Observable,
  of,
  switchMap,
} from 'rxjs';
import { EnvironmentService } from '@core/services/environment.service';

interface PresenceDatabase {
  auth: Auth;
  database: Database;
  sdk: typeof import('firebase/auth') & typeof import('firebase/database');
}

/**
 * Who is online. Each device of a signed-in user leaves a time stamp under its id in a hosted database;
 * a person is online while one of their devices has one.
 */
@Injectable({ providedIn: 'root' })
export class PresenceService {
  private readonly environment = inject(EnvironmentService);
  private readonly signedIn = new BehaviorSubject(false);
  /** Opened with the first sign-in: visitors never load it. */
  private opened?: Promise<PresenceDatabase>;

  signInWithToken(token: string): Observable<void> {
    if (!this.environment.firebase.apiKey) return EMPTY;
    return from(
      this.open().then(async ({ auth, sdk }) => {
        await sdk.signInWithCustomToken(auth, token);
        this.signedIn.next(true);
      }),
    );
  }

  signOut(): Observable<void> {
    this.signedIn.next(false);
    return this.opened ? from(this.opened.then(({ auth }) => auth.signOut())) : of(undefined);
  }

  updatePresence(presenceId: string): Observable<void> {
    return from(
      this.open().then(({ database, sdk }) => sdk.set(sdk.ref(database, presenceId), sdk.serverTimestamp())),
    );
  }

  getPresence(presenceId: string): Observable<boolean> {
    return from(this.open()).pipe(
      switchMap(
        ({ database, sdk }) =>
          new Observable<boolean>((subscriber) =>
            sdk.onValue(
              sdk.ref(database, presenceId),
              (node) => subscriber.next(!!node.val()),
              (error) => subscriber.error(error),
            ),
          ),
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
      filter((devices) => devices.length > 0),
      map((devices) => devices.includes(true)),
      distinctUntilChanged(),
    );
  }

  private open(): Promise<PresenceDatabase> {
    this.opened ??= this.load().catch((error: unknown) => {
      this.opened = undefined;
      throw error;
    });
    return this.opened;
  }

  private async load(): Promise<PresenceDatabase> {
    const [{ initializeApp }, authSdk, databaseSdk] = await Promise.all([
      import('firebase/app'),
      import('firebase/auth'),
      import('firebase/database'),
    ]);
    const { emulator, refreshInterval: _, ...options } = this.environment.firebase;
    const app = initializeApp(options);
    const auth = authSdk.initializeAuth(app, { persistence: authSdk.inMemoryPersistence });
    const database = databaseSdk.getDatabase(app);
    if (emulator) {
      authSdk.connectAuthEmulator(auth, emulator.authUrl, { disableWarnings: true });
      databaseSdk.connectDatabaseEmulator(database, emulator.databaseHost, emulator.databasePort);
    }
    return { auth, database, sdk: { ...authSdk, ...databaseSdk } };
  }
}
