import { Injectable } from '@angular/core';

/** Where components that watch elements themselves get their observers. */
@Injectable({ providedIn: 'root' })
export class IntersectionObserverFactoryService {
  create(
    callback: (entries: IntersectionObserverEntry[]) => void,
    options?: IntersectionObserverInit,
  ): IntersectionObserver {
    return new IntersectionObserver(callback, options);
  }
}
