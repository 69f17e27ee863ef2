import { booleanAttribute, Directive, ElementRef, inject, input, OnDestroy } from '@angular/core';
import { TooltipService, TooltipSide } from './tooltip.service';

/**
 * A hint beside its element, for a pointer that rests on it and for the keyboard. It isn't read out: the
 * element needs a name of its own.
 */
@Directive({ selector: '[ovTooltip]' })
export class TooltipDirective implements OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly tooltips = inject(TooltipService);

  /** The text itself, translated already; nothing shows without one. */
  readonly ovTooltip = input<string | null>();
  /** "end" is the right side, and the left one in right-to-left languages. */
  readonly tooltipSide = input<TooltipSide>('above');
  /** An extra class, for a look of its own. */
  readonly tooltipClass = input('');
  /** For what has nothing but its hint to give: a press shows it, and nothing else happens. */
  readonly tooltipOnPress = input(false, { transform: booleanAttribute });

  constructor() {
    this.tooltips.add(this.host, this);
  }

  ngOnDestroy(): void {
    this.tooltips.remove(this.host);
  }
}
