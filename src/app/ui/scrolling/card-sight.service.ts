import { inject, Injectable } from '@angular/core';
import { IntersectionObserverFactoryService } from './intersection-observer-factory.service';

type Listener = (entry: IntersectionObserverEntry) => void;

/** Tells cards where they are. Two observers serve them all: one for each card would slow down every frame. */
@Injectable({ providedIn: 'root' })
export class CardSightService {
  private readonly intersectionObserverFactory = inject(IntersectionObserverFactoryService);
  private readonly listeners = new Map<Element, Listener>();
  private readonly inSight = this.createObserver('0%');
  private readonly nearby = this.createObserver('150%');

  /** Until the function returned is called. */
  watch(element: Element, where: 'inSight' | 'nearby', listener: Listener): () => void {
    this.listeners.set(element, listener);
    this[where].observe(element);
    return () => {
      this.listeners.delete(element);
      this[where].unobserve(element);
    };
  }

  private createObserver(margin: string): IntersectionObserver {
    return this.intersectionObserverFactory.create(
      (entries) => {
        for (const entry of entries) this.listeners.get(entry.target)?.(entry);
      },
      { rootMargin: margin, scrollMargin: margin },
    );
  }
}
