import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { isWayBack } from './navigation-info';
import { pathOf } from './path-segments';

/** Where on a page somebody was when they left it. */
export interface Departure {
  /** The row from which somebody has left; the one in the middle of the screen if they left by a menu. */
  row?: string;
  /** Its place in the list, which may have to load more pages to hold it again. */
  place: number;
  /** What was pressed, or else that row. */
  label?: string;
  /** Where it stood on the screen. */
  top: number;
  /** How far the page was scrolled, for where the rest can't be found again. */
  scrolled: number;
  /** How far a row of films or a calendar was swiped. */
  aside: number;
  /** What the list was searched for. */
  search?: string;
}

/** For pages that open at another place when somebody comes back; `WayBackService` leads them to theirs. */
@Injectable({ providedIn: 'root' })
export class DeparturesService {
  private readonly router = inject(Router);

  /** By path, of this run: whoever loads the page anew has left none. */
  private readonly departures = new Map<string, Departure>();

  note(path: string, departure: Departure): void {
    this.departures.set(path, departure);
  }

  /** From the page that is opening, if somebody comes back to it. */
  getLast(): Departure | undefined {
    const navigation = this.router.currentNavigation();
    return isWayBack(navigation) ? this.departures.get(pathOf(`${navigation?.extractedUrl}`)) : undefined;
  }

  /** For a long list that can begin at any page: how many rows stood above the one that somebody comes back to. */
  countRowsAbove(): number {
    const { place = 0, search } = this.getLast() ?? {};
    // Its search begins at the top again.
    return search ? 0 : Math.max(0, place - 1);
  }
}
