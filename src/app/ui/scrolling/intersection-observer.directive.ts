/*
 * Passes what `observeVisibility` tells about the host element on as an output, from the moment
 * the inputs are set until "Visible" or the end of the directive.
 */
import { DestroyRef, Directive, ElementRef, inject, input, OnInit, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { observeVisibility, VisibilityState } from './observe-visibility';

/** Tells when its element comes into view; after "Visible" it tells nothing more. */
@Directive({ selector: '[ovIntersectionObserver]' })
export class IntersectionObserverDirective implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;

  /** In milliseconds. */
  readonly intersectionDebounce = input(0);
  /**
   * Counts for the first glimpse only: the check after the debounce looks at the bare viewport.
   */
  readonly intersectionRootMargin = input('0px');
  /** The viewport, when absent. */
  readonly intersectionRoot = input<Element>();
  readonly intersectionThreshold = input<number | number[]>();
  readonly visibilityChange = output<VisibilityState>();

  ngOnInit(): void {
    // Read once, here because bound inputs have no values yet in the constructor; later changes
    // are not followed.
    const options = {
      root: this.intersectionRoot(),
      rootMargin: this.intersectionRootMargin(),
      threshold: this.intersectionThreshold(),
    };
    observeVisibility(this.host, options, this.intersectionDebounce())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((state) => this.visibilityChange.emit(state));
  }
}
