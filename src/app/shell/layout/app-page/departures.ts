import { filter, fromEvent, interval, map, merge, take, takeUntil } from 'rxjs';
import { focusElement, getFocusTargets } from '@core/dialogs/focus-trap';

const LOADING_MS = 5000;
const STEP_MS = 200;

/** Leads the keyboard back to the row of a list by which somebody has left it. */
export class Departures {
  private readonly rows = new Map<string, { text: string; to: string }>();
  private pressed = '';

  /** To be called before the page changes. */
  notePressed(): void {
    const { activeElement } = document;
    this.pressed = activeElement?.closest('main') ? getText(activeElement) : '';
  }

  /** To be called after it has. The row may take a while to load; whoever goes on meanwhile is left alone. */
  arrive(page: string, former: string | undefined): void {
    if (former === undefined) return;
    if (this.pressed) this.rows.set(former, { text: this.pressed, to: page });
    const left = this.rows.get(page);
    if (left?.to !== former) return;
    this.rows.delete(page);
    interval(STEP_MS)
      .pipe(
        take(LOADING_MS / STEP_MS),
        takeUntil(merge(fromEvent(document, 'keydown'), fromEvent(document, 'pointerdown'))),
        map(() =>
          [...document.querySelectorAll('main')]
            .flatMap(getFocusTargets)
            .find((target) => getText(target) === left.text),
        ),
        filter((row) => row !== undefined),
        take(1),
      )
      .subscribe(focusElement);
  }
}

/** Rows may have the same buttons. */
function getText(element: Element): string {
  const row = element.closest('article, li, [role="listitem"]');
  return `${row?.textContent} ${element.textContent}`;
}
