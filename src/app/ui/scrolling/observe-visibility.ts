import { debounceTime, Observable, Subject, switchMap } from 'rxjs';
import { EnumValue } from '@core/api-model/enum';

export const VisibilityState = {
  Visible: 'Visible',
  Pending: 'Pending',
  NotVisible: 'NotVisible',
} as const;
export type VisibilityState = EnumValue<typeof VisibilityState>;

/**
 * Tells when an element has come into view, for content that is loaded on sight: Pending at the first glimpse,
 * then Visible if it is still on screen once the debounce time has passed, else NotVisible. After Visible the
 * element is no longer observed, and nothing more follows.
 */
export function observeVisibility(
  element: Element,
  options?: IntersectionObserverInit,
  debounceMilliseconds = 0,
): Observable<VisibilityState> {
  return new Observable((subscriber) => {
    const glimpses$ = new Subject<void>();
    const observer = new IntersectionObserver((entries) => {
      entries.filter(isInView).forEach(() => {
        subscriber.next(VisibilityState.Pending);
        glimpses$.next();
      });
    }, options);
    const checks = glimpses$
      .pipe(
        debounceTime(debounceMilliseconds),
        switchMap(() => isOnScreen(element)),
      )
      .subscribe((isVisible) => {
        if (isVisible) {
          observer.disconnect();
        }
        subscriber.next(isVisible ? VisibilityState.Visible : VisibilityState.NotVisible);
      });
    observer.observe(element);
    return () => {
      checks.unsubscribe();
      observer.disconnect();
    };
  });
}

function isOnScreen(element: Element): Observable<boolean> {
  return new Observable((subscriber) => {
    const observer = new IntersectionObserver((entries) => {
      subscriber.next(entries.some(isInView));
      subscriber.complete();
    });
    observer.observe(element);
    return () => observer.disconnect();
  });
}

function isInView({ isIntersecting, intersectionRatio }: IntersectionObserverEntry): boolean {
  return isIntersecting || intersectionRatio > 0;
}
