import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { animationFrames, filter, fromEvent, map, merge, take, takeUntil, timer } from 'rxjs';
import { focusElement } from '@core/focus/focus-trap';
import { BUTTONS, DIALOGS, getLabel, getTargets } from '@core/focus/keep-focus';
import { isWayBack } from '@core/routing/navigation-info';
import { pathOf } from '@core/routing/path-segments';
import { holdInView, readerActs$ } from '@ui/scrolling/hold-in-view';

const LOADING_MS = 5000;
const NEW_ROWS = 10;
/** The page itself has the focus first. */
const PAGE_FOCUS_MS = 100;
/** That of `ov-search-bar`, and the agenda's own. */
const SEARCH_FIELD = 'main input[enterkeyhint="search"]';
const FOUND = 'main :is(ov-found-count:not(:empty), .searched [data-row])';

interface Departure {
  /** The row from which somebody has left; the first in sight if they left by a menu. */
  row?: string;
  /** Its place in the list, which may have to load more pages to hold it again. */
  place: number;
  /** What was pressed, or else that row; nothing on a page that has none. */
  label?: string;
  /** Where it stood on the screen; without a label how far the page was scrolled. */
  top: number;
  /** How far it was swiped, if it is a row of films. */
  aside?: number;
  /** Whether the keyboard was used. Safari would draw its frame for everybody. */
  focusVisible?: boolean;
  /** What the list was searched for. */
  search?: string;
}

/** Who comes back to a page finds it searched as it was, and is at the row or button that has led away. */
@Injectable({ providedIn: 'root' })
export class DeparturesService {
  private readonly departures = new Map<string, Departure>();
  private readonly router = inject(Router);

  constructor() {
    const { router } = this;
    let path = pathOf(router.url);
    // This service comes late: somebody may have pressed something already.
    let pressed: Element | null = document.activeElement;
    let departure = getDeparture(pressed);
    let focusVisible = false;
    merge(fromEvent(document, 'click', { capture: true }), fromEvent(document, 'focusin')).subscribe(
      (event) => {
        const element = event.target as Element;
        if (event.type === 'click') focusVisible = !(event as UIEvent).detail;
        // What a dialog or popover holds leads away from where that was opened.
        if (element.closest(DIALOGS)) return;
        if (element.closest('main')) pressed = element.closest(`${BUTTONS}, [data-row]`);
        // A menu leads away from the row that one was at.
        else if (event.type === 'click' && !pressed?.closest('[data-row]')) pressed = null;
      },
    );
    router.events.subscribe((event) => {
      if (event instanceof NavigationStart) departure = { ...getDeparture(pressed), focusVisible };
      if (!(event instanceof NavigationEnd)) return;
      const former = path;
      path = pathOf(event.urlAfterRedirects);
      if (path === former) return;
      this.departures.set(former, departure);
      const left = this.departures.get(path);
      if (left && isWayBack(router.currentNavigation())) this.lead(left);
    });
  }

  /** For a long list that can begin at any page: how many rows stood above the one that somebody comes back to. */
  countRowsAbove(): number {
    const navigation = this.router.currentNavigation();
    const left = isWayBack(navigation) && this.departures.get(pathOf(`${navigation?.extractedUrl}`));
    return left ? Math.max(0, left.place - 1) : 0;
  }

  /** The row may take a while to load; whoever goes on meanwhile is left alone. */
  private lead(left: Departure): void {
    let drawn = -1;
    animationFrames()
      .pipe(
        takeUntil(merge(readerActs$, timer(LOADING_MS))),
        filter(() => isSearched(left)),
        map(() => {
          const rows = getRows();
          const isGrowing = rows.length !== drawn;
          drawn = rows.length;
          return findPlace(left, rows, isGrowing);
        }),
        filter((place) => place !== undefined),
        take(1),
      )
      .subscribe((place) => {
        if (left.label === undefined) {
          holdInView(() => getPageScroller()?.scrollTo({ top: left.top, behavior: 'instant' }));
          return;
        }
        holdInView(() => scrollTo(place, left.top));
        setTimeout(() => {
          const targets = getTargets(place);
          const target = targets.find((target) => getLabel(target) === left.label) ?? targets[0] ?? place;
          focusElement(target, { focusVisible: left.focusVisible });
        }, PAGE_FOCUS_MS);
      });
  }
}

function getDeparture(pressed: Element | null): Departure {
  const rows = getRows();
  const anchor = [...(pressed?.matches('main *') ? [pressed] : []), ...rows].find(isInSight);
  const row = anchor?.closest<HTMLElement>('[data-row]');
  return {
    label: anchor && getLabel(anchor),
    row: row?.dataset['row'],
    place: getPlace(rows, row),
    top: (row ?? anchor)?.getBoundingClientRect().top ?? getPageScroller()?.scrollTop ?? 0,
    aside: row?.scrollLeft,
    search: document.querySelector<HTMLInputElement>(SEARCH_FIELD)?.value,
  };
}

/** Types the search again, and tells whether the list follows it. */
function isSearched({ search }: Departure): boolean {
  const field = document.querySelector<HTMLInputElement>(SEARCH_FIELD);
  if (!search || !field) return !search;
  if (field.value !== search) {
    field.value = search;
    field.dispatchEvent(new Event('input'));
  }
  return !!document.querySelector(FOUND);
}

/** The row; without one the button; without either the page, once it is long enough. */
function findPlace(
  { row, place, label, top, aside }: Departure,
  rows: HTMLElement[],
  isGrowing: boolean,
): Element | undefined {
  if (label === undefined) {
    const page = getPageScroller();
    return page && page.scrollHeight - page.clientHeight >= top ? page : undefined;
  }
  if (!row) {
    const buttons = document.querySelectorAll<HTMLElement>(`main :is(${BUTTONS})`);
    return [...buttons].find((button) => getLabel(button) === label && button.offsetParent);
  }
  const found = rows.find(({ dataset }) => dataset['row'] === row);
  const last = rows.at(-1);
  // The last row may have to be followed by more, and others may have come before the one looked for.
  if (!found && !isGrowing && place + NEW_ROWS > getPlace(rows, last)) last?.scrollIntoView();
  if (!found || !aside) return found;
  found.scrollTo({ left: aside, behavior: 'instant' });
  return Math.abs(found.scrollLeft - aside) < 1 ? found : undefined;
}

function scrollTo(element: Element, top: number): void {
  const shift = element.getBoundingClientRect().top - top;
  // Browsers scroll by whole pixels.
  if (Math.abs(shift) >= 1) getScroller(element)?.scrollBy({ top: shift, behavior: 'instant' });
}

/** Of what is in the middle of the page, also under a menu. */
function getPageScroller(): Element | null {
  const middle = document.elementsFromPoint(innerWidth / 2, innerHeight / 2);
  return getScroller(middle.find((element) => element.matches('main *')) ?? null);
}

/** That of the kit's `ion-content` lies inside its shadow root. */
function getScroller(element: Element | null): Element | null {
  let scroller = element;
  while (scroller && !canScroll(scroller)) scroller = scroller.assignedSlot ?? scroller.parentElement;
  return scroller;
}

/** Under a menu the page is held still, and only its place tells. */
const canScroll = (element: Element): boolean =>
  element.scrollTop > 0 ||
  (element.scrollHeight > element.clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY));

const getRows = (): HTMLElement[] => [...document.querySelectorAll<HTMLElement>('main [data-row]')];

/** Counted from 1. A very long list holds only some of its rows. */
const getPlace = (rows: HTMLElement[], row?: HTMLElement | null): number =>
  row ? Number(row.ariaPosInSet ?? rows.indexOf(row) + 1) : 0;

function isInSight(element: Element): boolean {
  const { top, bottom } = element.getBoundingClientRect();
  return top >= 0 && bottom > 0 && top < innerHeight;
}
