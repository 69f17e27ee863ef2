import { Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';

/** One resize observer for every element of the client whose size matters. */
@Injectable({ providedIn: 'root' })
export class ElementSizeService {
  private readonly sizes = new WeakMap<Element, Subject<ResizeObserverEntry>>();
  private readonly observer = new ResizeObserver((entries) =>
    entries.forEach((entry) => this.sizes.get(entry.target)?.next(entry)),
  );

  /** The element's size, soon after subscribing and then after each change. */
  observe(element: Element): Observable<ResizeObserverEntry> {
    return new Observable((subscriber) => {
      const size$ = this.sizes.get(element) ?? new Subject<ResizeObserverEntry>();
      const subscription = size$.subscribe(subscriber);
      this.sizes.set(element, size$);
      this.observer.observe(element);
      return () => {
        subscription.unsubscribe();
        if (!size$.observed) {
          this.observer.unobserve(element);
          this.sizes.delete(element);
        }
      };
    });
  }
}
