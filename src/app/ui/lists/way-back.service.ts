import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import {
  animationFrames,
  filter,
  fromEvent,
  interval,
  map,
  merge,
  Subscription,
  switchMap,
  take,
  takeUntil,
  takeWhile,
  tap,
  timer,
} from 'rxjs';
import { focusElement } from '@core/focus/focus-trap';
import { BUTTONS, DIALOGS, getLabel, getTargets } from '@core/focus/keep-focus';
import { Departure, DeparturesService } from '@core/routing/departures.service';
import { pathOf } from '@core/routing/path-segments';
import { holdInView, readerActs$ } from '@ui/scrolling/hold-in-view';

/** A request may take as long. */
const LOADING_MS = 12_000;
/** The page itself has the focus first. */
const PAGE_FOCUS_MS = 100;
/** Phones write "Search" on the Return key of these. */
const SEARCH_FIELD = 'main input[enterkeyhint="search"]';
/** What shows once a list follows its search; the agenda has rows only by then. */
const FOUND = 'main :is(ov-found-count:not(:empty), .searched [data-row])';

/** Who comes back to a page finds it searched as it was, and is at the row or button that has led away. */
@Injectable({ providedIn: 'root' })
export class WayBackService {
  private readonly departures = inject(DeparturesService);

  constructor() {
    const router = inject(Router);
    let path = pathOf(router.url);
    // This service comes late: somebody may have pressed something already, or gone back.
    let pressed: Element | null = document.activeElement;
    let departure = getDeparture(pressed);
    const last = this.departures.getLast(router.lastSuccessfulNavigation());
    let leading = last && lead(last);
    merge(fromEvent(document, 'click', { capture: true }), fromEvent(document, 'focusin')).subscribe(
      ({ target, type }) => {
        const element = target as Element;
        // What a dialog or popover holds leads away from where that was opened.
        if (element.closest(DIALOGS)) return;
        if (element.closest('main')) pressed = element.closest(`${BUTTONS}, [data-row]`);
        // A menu leads away from the row that one was at.
        else if (type === 'click' && !pressed?.closest('[data-row]')) pressed = null;
      },
    );
    router.events.subscribe((event) => {
      if (event instanceof NavigationStart) departure = getDeparture(pressed);
      if (!(event instanceof NavigationEnd)) return;
      const former = path;
      path = pathOf(event.urlAfterRedirects);
      if (path === former) return;
      const left = this.departures.getLast();
      this.departures.note(former, departure);
      // Who goes back twice may leave a page before its rows are there.
      leading?.unsubscribe();
      leading = left && lead(left);
    });
  }
}

/** The row may take a while to load; whoever goes on meanwhile is left alone. */
function lead(left: Departure): Subscription {
  return animationFrames()
    .pipe(
      takeUntil(merge(readerActs$, timer(LOADING_MS))),
      filter(() => searchAgain(left)),
      map(() => findPlace(left)),
      // Until it is there the page goes to where it was scrolled, and so loads what stood there. It may have gone.
      takeWhile((place) => !place && !scrollPage(left), true),
      filter((place) => place !== undefined),
      tap((place) => holdInView(() => scrollTo(place, left.top))),
      // Also for who presses Tab at once.
      switchMap(whenDrawn),
    )
    .subscribe((place) => {
      // Of several that are one stop of the Tab key, it may be one that this key doesn't reach.
      const buttons = [...place.querySelectorAll<HTMLElement>(BUTTONS)];
      const pressed = findButton(left) ?? buttons.find((button) => getLabel(button) === left.label);
      focusElement(pressed ?? getTargets(place)[0] ?? place, { preventScroll: true });
    });
}

/** Until they are near the screen, some rows are empty. */
const whenDrawn = (place: HTMLElement) =>
  interval(PAGE_FOCUS_MS).pipe(
    takeUntil(timer(LOADING_MS)),
    filter(() => place.matches(`:is(${BUTTONS}), :has(${BUTTONS})`) || !!place.textContent.trim()),
    take(1),
    map(() => place),
  );

function getDeparture(pressed: Element | null): Departure {
  const rows = getRows();
  const page = getPageScroller();
  const button = pressed?.matches('main *') && isInSight(pressed) ? pressed : undefined;
  // A button above the list doesn't tell how far that was scrolled.
  const needsRow = !button || !!page?.scrollTop;
  const row =
    button?.closest<HTMLElement>('[data-row]') ?? (needsRow ? findMiddleRow(rows, page) : undefined);
  const anchor = button ?? row;
  const label = anchor && getLabel(anchor);
  return {
    label,
    namesakes: getButtonsBesideRows(label).indexOf(anchor as HTMLElement),
    row: row?.dataset['row'],
    place: getPlace(rows, row),
    top: (row ?? anchor)?.getBoundingClientRect().top ?? 0,
    scrolled: page?.scrollTop ?? 0,
    aside: row ? getAside(row) : 0,
    search: document.querySelector<HTMLInputElement>(SEARCH_FIELD)?.value,
  };
}

/** Tells whether the list follows it already. */
function searchAgain(left: Departure): boolean {
  const { search } = left;
  if (!search) return true;
  const field = document.querySelector<HTMLInputElement>(SEARCH_FIELD);
  // One that opens only on a press is closed again, and counts no more.
  if (!field) return !!findPlace(left);
  if (field.value !== search) {
    field.value = search;
    field.dispatchEvent(new Event('input'));
  }
  return !!document.querySelector(FOUND);
}

/** The row; without one the button. */
function findPlace(left: Departure): HTMLElement | undefined {
  const { row, aside } = left;
  if (!row) return findButton(left);
  const found = getRows().find(({ dataset }) => dataset['row'] === row);
  if (!found || !aside) return found;
  for (const element of [found, getScroller(found)]) element?.scrollTo({ left: aside, behavior: 'instant' });
  return Math.abs(getAside(found) - aside) < 1 ? found : undefined;
}

/** Tells whether that is all, as on a page where nothing was pressed. */
function scrollPage({ label, scrolled, place }: Departure): boolean {
  const page = getPageScroller();
  // A very long list has let go of its first rows by then, and so `scrolled` counts from another one.
  const isBelow = Number(getRows().at(-1)?.ariaPosInSet ?? place) < place;
  page?.scrollTo({ top: isBelow ? page.scrollHeight : scrolled, behavior: 'instant' });
  return label === undefined && (page?.scrollTop ?? 0) >= scrolled - 1;
}

function scrollTo(element: Element, top: number): void {
  const shift = element.getBoundingClientRect().top - top;
  // Browsers scroll by whole pixels.
  if (Math.abs(shift) >= 1) getScroller(element)?.scrollBy({ top: shift, behavior: 'instant' });
}

/** Of what is in the middle of the screen, also under a menu. */
function getPageScroller(): Element | null {
  const middle = document.elementsFromPoint(innerWidth / 2, innerHeight / 2);
  return getScroller(middle.find((element) => element.matches('main *')) ?? null);
}

/**
 * Or the next one below, or the last. What stands beside the page, such as a chat, doesn't tell how far that was
 * read.
 */
function findMiddleRow(rows: HTMLElement[], page: Element | null): HTMLElement | undefined {
  const isOfPage = (row: HTMLElement): boolean => getScroller(row) === page;
  const isBelow = (row: HTMLElement): boolean => row.getBoundingClientRect().bottom > innerHeight / 2;
  return rows.find((row) => isBelow(row) && isOfPage(row)) ?? [...rows].reverse().find(isOfPage);
}

/** The way up to it leads through shadow roots, such as a card's and that of the page's `ion-content`. */
function getScroller(element: Element | null): Element | null {
  let scroller = element;
  while (scroller && !canScroll(scroller)) {
    const { host = null } = scroller.getRootNode() as Partial<ShadowRoot>;
    scroller = scroller.assignedSlot ?? scroller.parentElement ?? host;
  }
  return scroller;
}

/** An open menu keeps the page from scrolling, but not from being scrolled already. */
const canScroll = (element: Element): boolean =>
  element.scrollTop > 0 ||
  (element.scrollHeight > element.clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY));

const getAside = (row: Element): number => row.scrollLeft || (getScroller(row)?.scrollLeft ?? 0);

/** What was pressed, if that stands in no row. */
const findButton = ({ label, namesakes }: Departure): HTMLElement | undefined =>
  getButtonsBesideRows(label)[namesakes];

const getButtonsBesideRows = (label?: string): HTMLElement[] =>
  [...document.querySelectorAll<HTMLElement>(`main :is(${BUTTONS}):not([data-row], [data-row] *)`)].filter(
    (button) => button.offsetParent && getLabel(button) === label,
  );

const getRows = (): HTMLElement[] => [...document.querySelectorAll<HTMLElement>('main [data-row]')];

/** Counted from 1. A very long list holds only some of its rows. */
const getPlace = (rows: HTMLElement[], row?: HTMLElement | null): number =>
  row ? Number(row.ariaPosInSet ?? rows.indexOf(row) + 1) : 0;

function isInSight(element: Element): boolean {
  const { top, bottom } = element.getBoundingClientRect();
  return bottom > 0 && top < innerHeight;
}
