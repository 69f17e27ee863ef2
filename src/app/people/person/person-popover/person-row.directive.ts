/*
 * Keeps a roving tabindex over the pictures in the row: one of them has 0 and the others -1. An
 * effect after rendering sets this up again when the pictures or isOpen change, and a key press
 * moves it along with the focus. Both go through stopAt, which remembers the picture for the next
 * time.
 */
import {
  afterRenderEffect,
  booleanAttribute,
  contentChildren,
  Directive,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { PersonPopoverDirective } from './person-popover.directive';

/** Makes a row of people's pictures one stop of the Tab key. The arrows, Home and End move inside it. */
@Directive({
  selector: '[ovPersonRow]',
  host: { role: 'toolbar', '[attr.aria-hidden]': '!isOpen() || null', '(keydown)': 'move($event)' },
})
export class PersonRowDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly people = contentChildren<PersonPopoverDirective, ElementRef<HTMLElement>>(
    PersonPopoverDirective,
    { read: ElementRef },
  );
  private stop?: HTMLElement;

  /** Off for people whom the keyboard and screen readers pass over. */
  readonly isOpen = input(true, { alias: 'ovPersonRow', transform: booleanAttribute });

  constructor() {
    afterRenderEffect(() => {
      const pictures = this.getPictures();
      // The remembered picture keeps its place while it is still in the row; otherwise the first
      // one takes over.
      const stop = pictures.find((picture) => picture === this.stop) ?? pictures[0];
      // Closing the row also forgets the picture, so reopening starts at the first.
      this.stopAt(this.isOpen() ? stop : undefined);
    });
  }

  protected move(event: KeyboardEvent): void {
    if (event.altKey || event.metaKey) return;
    const pictures = this.getPictures();
    const index = pictures.indexOf(event.target as HTMLElement);
    // In a right-to-left row the next picture lies to the left: from index 2, ArrowLeft leads to 2
    // - (-1) = 3.
    const right = getComputedStyle(this.host).direction === 'rtl' ? -1 : 1;
    const places: Record<string, number> = {
      ArrowLeft: index - right,
      ArrowRight: index + right,
      Home: 0,
      End: pictures.length - 1,
    };
    // Undefined for other keys and for a step past either end, so the focus doesn't wrap around.
    const next = pictures[places[event.key]];
    if (!next) return;
    event.preventDefault();
    this.stopAt(next);
    next.focus();
  }

  private stopAt(stop: HTMLElement | undefined): void {
    this.stop = stop;
    for (const picture of this.getPictures()) picture.tabIndex = picture === stop ? 0 : -1;
  }

  private getPictures(): HTMLElement[] {
    return this.people().map(({ nativeElement }) => nativeElement);
  }
}
