/*
 * Drives `observeVisibility` by hand, with fake timers and a fake observer in place of the
 * browser's. Each fake is in a shared set while it observes, so a test can report to whoever is
 * watching, and an empty set shows that nobody is left.
 */
import { observeVisibility, VisibilityState } from './observe-visibility';

/** Reports to the observers of an element what the test says is in view. */
class FakeIntersectionObserver {
  static readonly observing = new Set<FakeIntersectionObserver>();

  constructor(readonly callback: (entries: Partial<IntersectionObserverEntry>[]) => void) {}

  observe(): void {
    FakeIntersectionObserver.observing.add(this);
  }

  disconnect(): void {
    FakeIntersectionObserver.observing.delete(this);
  }

  static report(isIntersecting: boolean): void {
    // A copy, since a callback may start or stop observers while the set is being walked.
    [...this.observing].forEach(({ callback }) => callback([{ isIntersecting, intersectionRatio: 0 }]));
  }
}

describe('observeVisibility', () => {
  let states: VisibilityState[];

  beforeEach(() => {
    vi.useFakeTimers();
    vi.stubGlobal('IntersectionObserver', FakeIntersectionObserver);
    states = [];
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('tells a glimpse from an element that stays in view, and is silent afterwards', () => {
    const { observing } = FakeIntersectionObserver;
    const subscription = observeVisibility(document.body, {}, 100).subscribe((state) => states.push(state));
    FakeIntersectionObserver.report(false);
    FakeIntersectionObserver.report(true);
    vi.advanceTimersByTime(100);
    // Reaches both the lasting observer, which ignores it, and the one-time check started when the
    // debounce ran out, which answers NotVisible.
    FakeIntersectionObserver.report(false);
    expect(states).toEqual(['Pending', 'NotVisible']);

    FakeIntersectionObserver.report(true);
    vi.advanceTimersByTime(100);
    // A set keeps the order of insertion: the lasting observer comes first, then the new check.
    const [, check] = observing;
    check.callback([{ isIntersecting: true, intersectionRatio: 0 }]);
    expect(states.slice(2)).toEqual(['Pending', 'Visible']);
    expect(observing.size).toBe(0);
    subscription.unsubscribe();
  });

  it('drops what is pending once nobody listens', () => {
    const subscription = observeVisibility(document.body).subscribe((state) => states.push(state));
    FakeIntersectionObserver.report(true);
    subscription.unsubscribe();
    // Longer than the default debounce of 0, so a check still pending would have run.
    vi.advanceTimersByTime(100);

    expect(states).toEqual(['Pending']);
    expect(FakeIntersectionObserver.observing.size).toBe(0);
  });
});
