import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { currentValue } from '@core/store/current-value';
import { isWayBack } from './navigation-info';
import { pathOf } from './path-segments';

/** Where on a page somebody was when they left it. */
export interface Departure {
  /** The row from which somebody has left; the one in the middle of the screen if they left by what stands in none. */
  row?: string;
  /** Its place in the list, which may have to load more pages to hold it again. */
  place: number;
  /** What was pressed, or else that row. */
  label?: string;
  /** How many buttons of that name came before it; -1 for one in a row. */
  namesakes: number;
  /** Where it stood on the screen. */
  top: number;
  /** How far the page was scrolled, for where the rest can't be found again. */
  scrolled: number;
  /** How far a row of films or a calendar was swiped. */
  aside: number;
  /** What the list was searched for. */
  search?: string;
  /** Nobody else is led there; a visitor's place stays theirs when they log in. */
  username?: string;
}

const STORAGE_KEY = 'departures';

/** For pages that open at another place when somebody comes back; `WayBackService` leads them to theirs. */
@Injectable({ providedIn: 'root' })
export class DeparturesService {
  private readonly router = inject(Router);
  private readonly authentication = inject(AuthenticationFacadeService);

  /** By path. They outlive a reload: phones load a tab anew that has slept. */
  private readonly departures = new Map(readDepartures());

  /** Who has opened the present page: a logout leads away from it only once nobody is signed in any more. */
  private username = this.getUsername();

  note(path: string, departure: Departure): void {
    this.departures.set(path, { ...departure, username: this.username });
    this.username = this.getUsername();
    try {
      sessionStorage.setItem(STORAGE_KEY, JSON.stringify([...this.departures]));
    } catch {
      // The browser forbids its storage.
    }
  }

  /** From the page that is opening, if somebody comes back to it. */
  getLast(navigation = this.router.currentNavigation()): Departure | undefined {
    const departure = this.departures.get(pathOf(`${navigation?.extractedUrl}`));
    const isOwn = !departure?.username || departure.username === this.getUsername();
    return isWayBack(navigation) && isOwn ? departure : undefined;
  }

  /** For a long list that can begin at any page: how many rows stood above the one that somebody comes back to. */
  countRowsAbove(): number {
    const { place = 0, search } = this.getLast() ?? {};
    // Its search begins at the top again.
    return search ? 0 : Math.max(0, place - 1);
  }

  private getUsername(): string | undefined {
    return currentValue(this.authentication.getUser())?.username;
  }
}

function readDepartures(): [string, Departure][] {
  try {
    return JSON.parse(sessionStorage.getItem(STORAGE_KEY) ?? '[]');
  } catch {
    return [];
  }
}
