/*
 * Checks when a scrolled list asks for its next page, with a small host component that counts the
 * requests. Sizes are set by hand on the element, time is faked, and a subject takes the place of
 * the resize observer. Each test thus decides what has changed before it looks at the count.
 */
import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { ElementSizeService } from './element-size.service';
import { InfiniteScrollDirective } from './infinite-scroll.directive';

@Component({
  imports: [InfiniteScrollDirective],
  template: `
    <div
      ovInfiniteScroll
      [ovInfiniteScrollDirection]="direction()"
      [ovInfiniteScrollIsLoading]="isLoading()"
      [ovInfiniteScrollHasReachedEnd]="hasReachedEnd()"
      (ovInfiniteScrollReachEnd)="asked = asked + 1"
    ></div>
  `,
})
class ListComponent {
  readonly direction = signal<'vertical' | 'horizontal'>('vertical');
  readonly isLoading = signal(false);
  readonly hasReachedEnd = signal(false);
  asked = 0;
}

describe('InfiniteScrollDirective', () => {
  let fixture: ComponentFixture<ListComponent>;
  let list: ListComponent;
  let element: HTMLElement;
  const resized$ = new Subject<void>();

  // Has to be `configurable`, or a second call for the same property would throw.
  const layOut = (sizes: Partial<HTMLElement>) =>
    Object.entries(sizes).forEach(([name, value]) =>
      Object.defineProperty(element, name, { value, configurable: true }),
    );
  const scrollTo = (scrollTop: number) => {
    layOut({ scrollTop });
    element.dispatchEvent(new Event('scroll'));
  };
  // Plays the loading of one page: the sizes change while it is under way. Both calls of
  // `detectChanges` are needed, since the directive's input would otherwise never turn true in
  // between.
  const load = (sizes: Partial<HTMLElement>) => {
    list.isLoading.set(true);
    fixture.detectChanges();
    layOut(sizes);
    list.isLoading.set(false);
    fixture.detectChanges();
  };

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [{ provide: ElementSizeService, useValue: { observe: () => resized$ } }],
    });
    fixture = TestBed.createComponent(ListComponent);
    list = fixture.componentInstance;
    element = fixture.nativeElement.firstElementChild;
    // Comes before the first change detection, so that the directive starts with a list long
    // enough to scroll.
    layOut({ scrollTop: 0, clientHeight: 300, scrollHeight: 1000 });
    fixture.detectChanges();
  });

  afterEach(() => vi.useRealTimers());

  it('asks once past nine tenths of the length, and at most every two seconds', () => {
    // 600 + 300 is exactly nine tenths of 1000 and not yet past them; 601 is the first position
    // that asks.
    scrollTo(600);
    expect(list.asked).toBe(0);
    scrollTo(601);
    scrollTo(700);
    vi.advanceTimersByTime(2000);
    expect(list.asked).toBe(1);

    // Ten more pixels are too few: 700 + 300 is still past 909, nine tenths of the new length, so
    // the next request follows.
    load({ scrollHeight: 1010 });
    vi.advanceTimersByTime(1);
    expect(list.asked).toBe(2);
  });

  it('asks for nothing while loading and at the end', () => {
    list.isLoading.set(true);
    fixture.detectChanges();
    scrollTo(700);
    // Set before the loading ends, because the view is at the very bottom and would ask again
    // then.
    list.hasReachedEnd.set(true);
    load({});
    scrollTo(700);

    expect(list.asked).toBe(0);
  });

  // In a right-to-left row `scrollLeft` runs from 0 downwards, so -601 is as far along as 601.
  it.each([
    ['left-to-right', 601],
    ['right-to-left', -601],
  ])('follows a row sideways, %s', (_, scrollLeft) => {
    list.direction.set('horizontal');
    layOut({ scrollLeft: 0, clientWidth: 300, scrollWidth: 1000 });
    fixture.detectChanges();
    scrollTo(700);
    expect(list.asked).toBe(0);

    layOut({ scrollLeft });
    element.dispatchEvent(new Event('scroll'));

    expect(list.asked).toBe(1);
  });

  it('fills an area that the first pages leave too short to scroll', () => {
    load({ scrollHeight: 300 });
    expect(list.asked).toBe(1);
    // 300 of 320 is still past nine tenths, which are 288. At 1000 the area is long enough, and no
    // amount of time brings another request.
    load({ scrollHeight: 320 });
    vi.advanceTimersByTime(2001);
    expect(list.asked).toBe(2);
    load({ scrollHeight: 1000 });
    vi.advanceTimersByTime(100_000);
    expect(list.asked).toBe(2);

    // A taller area shows 950 of 1000, so a change of size alone has to ask, without any
    // scrolling.
    layOut({ clientHeight: 950 });
    resized$.next();
    expect(list.asked).toBe(3);
  });

  it('asks less and less often while no rows come, but at once when the reader scrolls again', () => {
    load({ scrollHeight: 300 });
    // A steady two seconds would make about thirty requests in this minute.
    vi.advanceTimersByTime(60_000);
    expect(list.asked).toBe(5);

    // The position is the same as before; the scroll event is what ends the waiting.
    scrollTo(0);
    expect(list.asked).toBe(6);
  });
});
