import { initializeApp } from 'firebase/app';
import {
  connectAuthEmulator,
  inMemoryPersistence,
  initializeAuth,
  signInWithCustomToken,
} from 'firebase/auth';
import {
  connectDatabaseEmulator,
  forceWebSockets,
  getDatabase,
  onValue,
  ref,
  serverTimestamp,
  set,
  Unsubscribe,
} from 'firebase/database';
import { Environment } from '@core/startup/environment';

/** The hosted database, with a time stamp under the id of each device that is online. */
export class PresenceDatabase {
  private readonly auth;
  private readonly database;

  constructor({ emulator, refreshInterval: _, ...options }: Environment['firebase']) {
    const app = initializeApp(options);
    this.auth = initializeAuth(app, { persistence: inMemoryPersistence });
    // After a lost line it would go on with scripts from its host, which a content security policy may forbid.
    forceWebSockets();
    this.database = getDatabase(app);
    if (emulator) {
      connectAuthEmulator(this.auth, emulator.authUrl, { disableWarnings: true });
      connectDatabaseEmulator(this.database, emulator.databaseHost, emulator.databasePort);
    }
  }

  signIn(token: string): Promise<unknown> {
    return signInWithCustomToken(this.auth, token);
  }

  signOut(): Promise<void> {
    return this.auth.signOut();
  }

  stamp(deviceId: string): Promise<void> {
    return set(ref(this.database, deviceId), serverTimestamp());
  }

  /** What can't be read counts as offline. */
  follow(deviceId: string, listener: (isOnline: boolean) => void): Unsubscribe {
    return onValue(
      ref(this.database, deviceId),
      (node) => listener(!!node.val()),
      () => listener(false),
    );
  }
}
