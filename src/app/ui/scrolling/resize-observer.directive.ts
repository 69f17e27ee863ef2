import { Directive, ElementRef, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ElementSizeService } from './element-size.service';

@Directive({ selector: '[ovResizeObserver]' })
export class ResizeObserverDirective {
  // Elements have no such event of their own, only the window has.
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly resize = output<ResizeObserverEntry>();

  constructor() {
    inject(ElementSizeService)
      .observe(inject<ElementRef<Element>>(ElementRef).nativeElement)
      .pipe(takeUntilDestroyed())
      .subscribe((entry) => this.resize.emit(entry));
  }
}
