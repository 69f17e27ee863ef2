import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/** Sets custom properties on its element. Those that a later object leaves out keep their last value. */
@Directive({ selector: '[ovCssProps]' })
export class CssPropsDirective {
  readonly ovCssProps = input<Record<string, string> | null>();

  constructor() {
    const { style } = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    effect(() => {
      for (const [name, value] of Object.entries(this.ovCssProps() ?? {})) style.setProperty(name, value);
    });
  }
}
