/*
 * Draws the pipe in a small component under a fake clock and checks that its own timer renews the
 * text.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DateRelativePipe } from './date-relative.pipe';

@Component({ imports: [DateRelativePipe], template: `{{ '2024-05-01T12:00:00Z' | dateRelative }}` })
class PostComponent {}

describe('DateRelativePipe', () => {
  afterEach(() => void vi.useRealTimers());

  it('keeps telling how long ago it was', () => {
    vi.useFakeTimers({
      now: Date.UTC(2024, 4, 1, 12, 0, 30),
      toFake: ['Date', 'setInterval', 'clearInterval'],
    });
    const fixture = TestBed.createComponent(PostComponent);
    // Setting the time fires no timer, so the clock then advances to the pipe's next refresh, ten
    // seconds on: 12:05:00 becomes 12:05:10, still "5 minutes ago".
    const readAt = (time: string) => {
      vi.setSystemTime(time);
      vi.advanceTimersToNextTimer();
      fixture.detectChanges();
      return (fixture.nativeElement as HTMLElement).textContent;
    };

    fixture.detectChanges();
    expect(fixture.nativeElement.textContent).toBe('30 seconds ago');
    expect(readAt('2024-05-01T12:05:00Z')).toBe('5 minutes ago');
    expect(readAt('2024-05-02T11:00:00Z')).toBe('23 hours ago');
    // Past one day the pipe leaves the unit to luxon, which picks days for 73 hours.
    expect(readAt('2024-05-04T13:00:00Z')).toBe('3 days ago');
  });
});
