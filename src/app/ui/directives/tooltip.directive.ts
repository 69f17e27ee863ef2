import { Directive, ElementRef, inject, input, OnDestroy } from '@angular/core';
import { TooltipService, TooltipSide } from './tooltip.service';

/**
 * A hint beside its element, for a pointer that rests on it and for the keyboard. It isn't read out: the
 * element needs a name of its own. A button that has nothing but its hint to give shows it when it is pressed:
 *
 *     <button #tooltip="ovTooltip" [ovTooltip]="text" (click)="tooltip.show()">
 */
@Directive({ selector: '[ovTooltip]', exportAs: 'ovTooltip' })
export class TooltipDirective implements OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly tooltips = inject(TooltipService);

  /** The text itself, translated already; nothing shows without one. */
  readonly ovTooltip = input<string | null>();
  /** "end" is the right side, and the left one in right-to-left languages. */
  readonly tooltipSide = input<TooltipSide>('above');
  /** An extra class, for a look of its own. */
  readonly tooltipClass = input('');

  constructor() {
    this.tooltips.add(this.host, this);
  }

  show(): void {
    this.tooltips.show(this.host);
  }

  ngOnDestroy(): void {
    this.tooltips.remove(this.host);
  }
}
