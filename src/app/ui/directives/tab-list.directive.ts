import { Directive, ElementRef, inject } from '@angular/core';

const STEPS: Record<string, number> = { ArrowRight: 1, ArrowLeft: -1 };

/** The arrows lead from tab to tab. Opening one may start much, so that takes a press. */
@Directive({ selector: '[ovTabList]', host: { role: 'tablist', '(keydown)': 'moveFocus($event)' } })
export class TabListDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected moveFocus(event: KeyboardEvent): void {
    const step = STEPS[event.key];
    if (!step) return;
    event.preventDefault();
    const tabs = [...this.host.querySelectorAll<HTMLElement>('[role="tab"]')];
    const towards = getComputedStyle(this.host).direction === 'rtl' ? -step : step;
    tabs.at((tabs.indexOf(event.target as HTMLElement) + towards) % tabs.length)?.focus();
  }
}
