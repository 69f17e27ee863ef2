import { inject, Injectable } from '@angular/core';
import { WindowToken } from '@core/services/window.token';

type Changes = Record<string, unknown>;

/**
 * Holds what was entered in the profile while its person logs in again, or has gone on before it was saved. It
 * belongs to the tab, and outlasts the way through an identity provider.
 */
@Injectable({ providedIn: 'root' })
export class ProfileDraftService {
  private readonly window = inject(WindowToken);

  keep(appName: string, personId: number, changes: Changes): void {
    try {
      this.window.sessionStorage.setItem(getKey(appName), JSON.stringify({ personId, changes }));
    } catch {
      // Where the browser keeps nothing, the login must still go on.
    }
  }

  /** Gives it once, and to nobody else. */
  take(appName: string, personId: number): Changes {
    try {
      const draft = JSON.parse(this.window.sessionStorage.getItem(getKey(appName)) ?? '{}');
      this.window.sessionStorage.removeItem(getKey(appName));
      return draft.personId === personId ? draft.changes : {};
    } catch {
      return {};
    }
  }
}

const getKey = (appName: string): string => `${appName}-profile-draft`;
