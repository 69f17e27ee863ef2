import { Directive, ElementRef, inject } from '@angular/core';

const DOUBLE_CLICK = 500;

/**
 * For a list whose rows go when one of their buttons is pressed: the next row then moves under the pointer, and
 * must not get the second press of a double click.
 */
@Directive({ selector: '[ovSinglePress]' })
export class SinglePressDirective {
  private pressed?: EventTarget | null;
  private pressedAt = 0;

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    host.addEventListener('click', (event) => this.check(event), { capture: true });
  }

  private check(event: Event): void {
    const isQuick = event.timeStamp - this.pressedAt < DOUBLE_CLICK;
    this.pressedAt = event.timeStamp;
    if (isQuick && this.pressed instanceof Node && !this.pressed.isConnected) event.stopPropagation();
    else this.pressed = event.target;
  }
}
