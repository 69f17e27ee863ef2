/*
 * Reports how visible its host element is. On init it hands the inputs to observeVisibility and
 * passes each state on through the output; on destroy it ends the subscription.
 */
import { Directive, ElementRef, inject, input, OnDestroy, OnInit, output } from '@angular/core';
import { Subscription } from 'rxjs';
import { observeVisibility, VisibilityState } from '@ui/lists/observe-visibility';

/** Tells when its element comes into view; after "Visible" it tells nothing more. */
@Directive({ selector: '[ovIntersectionObserver]' })
export class IntersectionObserverDirective implements OnInit, OnDestroy {
  private readonly host = inject<ElementRef<Element>>(ElementRef).nativeElement;
  private subscription?: Subscription;

  /** In milliseconds. */
  readonly intersectionDebounce = input(0);
  readonly intersectionRootMargin = input('0px');
  /** The viewport, when absent. */
  readonly intersectionRoot = input<Element>();
  readonly intersectionThreshold = input<number | number[]>();
  readonly visibilityChange = output<VisibilityState>();

  /**
   * Inputs have no bound values in the constructor yet, so they are read here, and just once: a
   * root, margin or threshold that changes later doesn't reach the running observation.
   */
  ngOnInit(): void {
    const options = {
      root: this.intersectionRoot(),
      rootMargin: this.intersectionRootMargin(),
      threshold: this.intersectionThreshold(),
    };
    this.subscription = observeVisibility(this.host, options, this.intersectionDebounce()).subscribe(
      (state) => this.visibilityChange.emit(state),
    );
  }

  ngOnDestroy(): void {
    this.subscription?.unsubscribe();
  }
}
