import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { filter, fromEvent, map, merge, take, takeUntil, timer } from 'rxjs';
import { pathOf } from '@core/routing/path-segments';
import { focusElement, getFocusTargets } from './focus-trap';

const LOADING_MS = 5000;
const STEP_MS = 200;
const SEARCH_FIELD = 'main ov-search-bar input';

interface Departure {
  /** What was pressed in the page, and its row. */
  text?: string;
  row: string;
  /** Among the rows of a list that loads more as it is scrolled; 0 elsewhere. */
  place: number;
  /** What the list was searched for. */
  search?: string;
  to: string;
}

/** Who comes back to a list finds it searched as it was, and the keyboard on the row that has led away. */
@Injectable({ providedIn: 'root' })
export class DeparturesService {
  private readonly rows = new Map<string, Departure>();

  constructor() {
    const { events, url } = inject(Router);
    let path = pathOf(url);
    let departure: Omit<Departure, 'to'> | undefined;
    events.subscribe((event) => {
      if (event instanceof NavigationStart) {
        const { activeElement } = document;
        const element = activeElement?.closest('main') && activeElement;
        departure = {
          text: element?.textContent,
          row: element ? getRow(element) : '',
          place: getPlace(element?.closest('[data-row]')),
          search: document.querySelector<HTMLInputElement>(SEARCH_FIELD)?.value,
        };
      } else if (event instanceof NavigationEnd) {
        const former = path;
        path = pathOf(event.urlAfterRedirects);
        if (path === former) return;
        if (departure) this.rows.set(former, { ...departure, to: path });
        const left = this.rows.get(path);
        if (left?.to === former) this.lead(left);
        this.rows.delete(path);
      }
    });
  }

  /** The row may take a while to load; whoever goes on meanwhile is left alone. */
  private lead(left: Departure): void {
    timer(0, STEP_MS)
      .pipe(
        take(LOADING_MS / STEP_MS),
        takeUntil(merge(...['keydown', 'pointerdown', 'wheel'].map((event) => fromEvent(document, event)))),
        filter(() => isSearched(left)),
        map(() => findTarget(left)),
        filter((target) => target !== undefined),
        take(1),
      )
      .subscribe((target) => focusElement(target));
  }
}

/** Types the search again, and tells whether the list follows it. */
function isSearched({ search }: Departure): boolean {
  const field = document.querySelector<HTMLInputElement>(SEARCH_FIELD);
  if (!search || !field) return !search;
  if (field.value !== search) {
    field.value = search;
    field.dispatchEvent(new Event('input'));
  }
  return !!document.querySelector('main ov-found-count')?.textContent?.trim();
}

function findTarget({ text, row, place }: Departure): HTMLElement | undefined {
  if (text === undefined) return undefined;
  const targets = [...document.querySelectorAll('main')]
    .flatMap(getFocusTargets)
    .filter((target) => getRow(target) === row);
  const target = targets.find(({ textContent }) => textContent === text) ?? (row ? targets[0] : undefined);
  if (target) return target;
  // It may have to come near to be drawn, and the last row to be followed by more.
  const rows = getRows();
  const last = rows.at(-1) ?? null;
  const next = rows.find(({ dataset }) => dataset['row'] === row) ?? (place > getPlace(last) ? last : null);
  next?.scrollIntoView({ block: 'center' });
  return undefined;
}

const getRows = (): HTMLElement[] => [...document.querySelectorAll<HTMLElement>('main [data-row]')];

/** Counted from 1. A very long list holds only some of its rows. */
const getPlace = (row?: HTMLElement | null): number =>
  row ? Number(row.ariaPosInSet ?? getRows().indexOf(row) + 1) : 0;

/** The value of `data-row`, for rows whose texts change; else the row's text. */
function getRow(element: Element): string {
  const id = element.closest<HTMLElement>('[data-row]')?.dataset['row'];
  return id || (element.closest('article, li, [role="listitem"]')?.textContent ?? '');
}
