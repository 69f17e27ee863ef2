import { ElementRef, inject, Injectable } from '@angular/core';
import { CalendarItemPosition } from './calendar.models';

/** Milliseconds at a time, so that the calendar scrolls smoothly meanwhile. */
const LONGEST_DRAWING = 8;
/** Milliseconds; a page that moves all the time is never idle. */
const LONGEST_PAUSE = 100;
/** Pixels around the screen, as the calendar is ahead of its scroll events. */
const SCROLL_MARGIN = 50;

const whenIdle = (callback: () => void): unknown =>
  'requestIdleCallback' in globalThis
    ? requestIdleCallback(callback, { timeout: LONGEST_PAUSE })
    : setTimeout(callback);

interface WaitingCard {
  column: Element;
  position: CalendarItemPosition;
  draw: () => void;
}

/**
 * Has the cards of a calendar drawn: what is on the screen at once, and the others, nearest first, while nothing
 * else happens. All of a full day together would keep a phone busy for a second or more.
 */
@Injectable()
export class CalendarCardQueue {
  private readonly view = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private waiting: WaitingCard[] = [];
  private isIdleAwaited = false;

  constructor() {
    this.view.addEventListener('scroll', () => this.drawNear(SCROLL_MARGIN), { passive: true });
  }

  add(cards: WaitingCard[]): void {
    this.waiting.push(...cards);
  }

  remove(column: Element): void {
    this.waiting = this.waiting.filter((card) => card.column !== column);
  }

  /** Draws what is on the screen, or no farther than those pixels from it. */
  drawNear(margin = 0): void {
    if (!this.waiting.length) return;
    const distances = this.getDistances();
    this.waiting.sort((a, b) => distances.get(a)! - distances.get(b)!);
    while (this.waiting.length && distances.get(this.waiting[0])! <= margin) this.drawNext();
    this.drawOthers();
  }

  private drawNext(): void {
    this.waiting.shift()!.draw();
  }

  private drawOthers(): void {
    if (this.isIdleAwaited || !this.waiting.length) return;
    this.isIdleAwaited = true;
    whenIdle(() => {
      this.isIdleAwaited = false;
      const end = performance.now() + LONGEST_DRAWING;
      while (this.waiting.length && performance.now() < end) this.drawNext();
      this.drawOthers();
    });
  }

  /** How far the cards are from the screen. */
  private getDistances(): Map<WaitingCard, number> {
    const view = this.view.getBoundingClientRect();
    const isRightToLeft = getComputedStyle(this.view).direction === 'rtl';
    const columns = new Map<Element, DOMRect>();
    return new Map(
      this.waiting.map((card) => {
        const column = columns.get(card.column) ?? card.column.getBoundingClientRect();
        columns.set(card.column, column);
        const { top, height, left, width } = card.position;
        const x = column.x + (column.width * (isRightToLeft ? 100 - left - width : left)) / 100;
        const y = column.y + (column.height * top) / 100;
        return [
          card,
          Math.max(
            0,
            x - view.right,
            view.left - x - (column.width * width) / 100,
            y - view.bottom,
            view.top - y - (column.height * height) / 100,
          ),
        ];
      }),
    );
  }
}
