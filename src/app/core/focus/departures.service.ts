import { inject, Injectable } from '@angular/core';
import { Navigation, NavigationEnd, NavigationStart, Router } from '@angular/router';
import { filter, fromEvent, map, merge, take, takeUntil, timer } from 'rxjs';
import { getNavigationInfo } from '@core/routing/navigation-info';
import { pathOf } from '@core/routing/path-segments';
import { getFocusTargets } from './focus-trap';
import { BUTTONS, focusInPlace } from './press';

const LOADING_MS = 5000;
const STEP_MS = 100;
const SEARCH_FIELD = 'main ov-search-bar input';

interface Departure {
  /** What was pressed in the page, and its row. */
  text?: string | null;
  row: string;
  /** Among the rows of a list that loads more as it is scrolled; 0 elsewhere. */
  place: number;
  /** Where it stood on the screen. */
  top: number;
  /** What the list was searched for. */
  search?: string;
}

/** Who comes back to a list finds it searched as it was, and is at the row that has led away. */
@Injectable({ providedIn: 'root' })
export class DeparturesService {
  private readonly departures = new Map<string, Departure>();

  constructor() {
    const router = inject(Router);
    let path = pathOf(router.url);
    let pressed: Element | null = null;
    let departure = getDeparture(pressed);
    document.addEventListener('click', ({ target }) => (pressed = target as Element), { capture: true });
    router.events.subscribe((event) => {
      if (event instanceof NavigationStart) departure = getDeparture(pressed);
      if (!(event instanceof NavigationEnd)) return;
      const former = path;
      path = pathOf(event.urlAfterRedirects);
      if (path === former) return;
      this.departures.set(former, departure);
      pressed = null;
      const left = this.departures.get(path);
      if (left && isBack(router.currentNavigation())) this.lead(left);
    });
  }

  /** The row may take a while to load; whoever goes on meanwhile is left alone. The page itself has the focus first. */
  private lead(left: Departure): void {
    timer(STEP_MS, STEP_MS)
      .pipe(
        take(LOADING_MS / STEP_MS),
        takeUntil(merge(...['keydown', 'pointerdown', 'wheel'].map((event) => fromEvent(document, event)))),
        filter(() => isSearched(left)),
        map(() => findTarget(left)),
        filter((target) => target !== undefined),
        take(1),
      )
      .subscribe((target) => {
        focusInPlace(target);
        scrollTo(target.closest<HTMLElement>('[data-row]') ?? target, left.top);
      });
  }
}

const isBack = (navigation: Navigation | null): boolean =>
  navigation?.trigger === 'popstate' || !!getNavigationInfo(navigation).isBack;

function getDeparture(pressed: Element | null): Departure {
  const element = pressed?.isConnected ? (pressed.closest(BUTTONS) ?? pressed) : document.activeElement;
  const search = document.querySelector<HTMLInputElement>(SEARCH_FIELD)?.value;
  // A text field would have a phone cover half the page with its keyboard.
  if (!element?.matches('main *') || element.matches(':read-write'))
    return { search, row: '', place: 0, top: 0 };
  const { textContent: text } = element;
  const row = element.closest<HTMLElement>('[data-row]');
  const { top } = (row ?? element).getBoundingClientRect();
  return { search, text, row: getRow(element), place: getPlace(row), top };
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
    .filter((target) => getRow(target) === row && !target.matches(':read-write'));
  const target = targets.find(({ textContent }) => textContent === text) ?? (row ? targets[0] : undefined);
  if (target || !row) return target;
  // It may have to come near to be drawn, and the last row to be followed by more.
  const rows = getRows();
  const last = rows.at(-1) ?? null;
  const next = rows.find(({ dataset }) => dataset['row'] === row) ?? (place > getPlace(last) ? last : null);
  next?.scrollIntoView({ block: 'center' });
  return undefined;
}

/** Whatever it scrolls in. */
function scrollTo(element: HTMLElement, top: number): void {
  const scroll = (margin: number): void => {
    element.style.scrollMarginBlockStart = `${margin}px`;
    element.scrollIntoView({ block: 'start', behavior: 'instant' });
  };
  scroll(0);
  scroll(top - element.getBoundingClientRect().top);
  element.style.scrollMarginBlockStart = '';
}

const getRows = (): HTMLElement[] => [...document.querySelectorAll<HTMLElement>('main [data-row]')];

/** Counted from 1. A very long list holds only some of its rows. */
const getPlace = (row?: HTMLElement | null): number =>
  row?.closest('[ovInfiniteScroll]') ? Number(row.ariaPosInSet ?? getRows().indexOf(row) + 1) : 0;

/** The value of `data-row`, for rows whose texts change; else the row's text. */
function getRow(element: Element): string {
  const id = element.closest<HTMLElement>('[data-row]')?.dataset['row'];
  return id || (element.closest('article, li, [role="listitem"]')?.textContent ?? '');
}
