import { Directive, ElementRef, inject } from '@angular/core';

const DOUBLE_CLICK = 500;
/** In pixels, between the two presses. */
const SAME_PLACE = 10;

/**
 * For a list whose rows go when one of their buttons is pressed: the next row then moves under the pointer, and
 * must not get the second press of a double click.
 */
@Directive({ selector: '[ovSinglePress]' })
export class SinglePressDirective {
  private pressed?: EventTarget | null;
  private last?: MouseEvent;

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    host.addEventListener('click', (event) => this.check(event), { capture: true });
  }

  private check(event: MouseEvent): void {
    const isSecond = !!this.last && isDoubleClick(this.last, event);
    this.last = event;
    if (isSecond && this.pressed instanceof Node && !this.pressed.isConnected) event.stopPropagation();
    else this.pressed = event.target;
  }
}

/** The keyboard's presses have no `detail`: its place goes with the row. */
const isDoubleClick = (first: MouseEvent, second: MouseEvent): boolean =>
  second.detail > 0 &&
  second.timeStamp - first.timeStamp < DOUBLE_CLICK &&
  Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY) < SAME_PLACE;
