/*
 * Tests the directives through small host components, as a template would use them. Most cases
 * render a host, change a signal or fake a browser event, and then look at the element. Sizes,
 * scrolling and the tooltip's delay are replaced by fixed values, spies or fake timers, so that
 * results don't hang on a real layout.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ResizeObserverDirective } from '@ui/scrolling/resize-observer.directive';
import { ScrollToDirective } from '@ui/scrolling/scroll-to.directive';
import { AutoLineClampDirective } from './auto-line-clamp.directive';
import { CssPropsDirective } from './css-props.directive';
import { TooltipDirective } from './tooltip.directive';

/**
 * One host for three directives; the fixed line height of 20 px is what the clamp cases count
 * with.
 */
@Component({
  selector: 'ov-test-card',
  imports: [AutoLineClampDirective, CssPropsDirective, ResizeObserverDirective, ScrollToDirective],
  template: `
    <article [ovCssProps]="colours()" [ovScrollTo]="isCurrent()">
      <div ovResizeObserver [ovAutoLineClamp]="title"><b #title style="line-height: 20px">Opening</b></div>
    </article>
  `,
})
class CardComponent {
  readonly colours = signal<Record<string, string>>({ '--card-text': 'red' });
  readonly isCurrent = signal(false);
}

@Component({
  selector: 'ov-test-unobserved',
  imports: [AutoLineClampDirective],
  template: `<div [ovAutoLineClamp]="title"><b #title></b></div>`,
})
class UnobservedComponent {}

/**
 * Two neighbours, so that the pointer can pass over one on its way to the other.
 */
@Component({
  selector: 'ov-test-hints',
  imports: [TooltipDirective],
  template: `<b ovTooltip="Chat"></b><b ovTooltip="Call"></b>`,
})
class HintsComponent {}

describe('directives', () => {
  it('ovCssProps sets properties and takes none away', async () => {
    const fixture = TestBed.createComponent(CardComponent);
    await fixture.whenStable();
    // The new object leaves out `--card-text`, which must still be red afterwards.
    fixture.componentInstance.colours.set({ '--card-background': 'blue' });
    await fixture.whenStable();

    const { style } = fixture.nativeElement.querySelector('article');
    expect([style.getPropertyValue('--card-text'), style.getPropertyValue('--card-background')]).toEqual([
      'red',
      'blue',
    ]);
  });

  // 65 / 20 is 3.25 and is cut to 3; 10 / 20 is cut to 0 and raised to 1, so a text never
  // vanishes.
  it.each([
    [65, '3'],
    [10, '1'],
  ])('ovAutoLineClamp cuts a text in %i px after %s lines of 20 px', async (height, lines) => {
    const fixture = TestBed.createComponent(CardComponent);
    // The directive subscribes to the observer after the first render, so an event emitted before
    // this would be lost.
    await fixture.whenStable();
    const container = fixture.debugElement.query(By.directive(AutoLineClampDirective));
    // An own property hides the getter of the prototype, which gives the container an exact height
    // without a layout.
    Object.defineProperty(container.nativeElement, 'offsetHeight', { value: height });
    container.injector.get(ResizeObserverDirective).resize.emit({} as ResizeObserverEntry);

    const text = fixture.nativeElement.querySelector('b');
    expect(text.className).toBe('line-clamp-base');
    expect(text.style.webkitLineClamp).toBe(lines);
  });

  it('ovAutoLineClamp needs the size of its element', () => {
    // The check sits in the directive's constructor, so creating the component is enough to make
    // it throw.
    expect(() => TestBed.createComponent(UnobservedComponent)).toThrow('must also have a resize observer');
  });

  // The value is flipped after the first render. Starting true must give repeated scrolling
  // although it turns false; starting false must not, although it turns true.
  it.each([true, false])('ovScrollTo holds its element, as its first value says: %s', async (isCurrent) => {
    const scrollIntoView = vi.fn();
    const fixture = TestBed.createComponent(CardComponent);
    // The spy has to be in place before the first render is awaited, as the scrolling may start
    // with it.
    fixture.nativeElement.querySelector('article').scrollIntoView = scrollIntoView;
    fixture.componentInstance.isCurrent.set(isCurrent);
    await fixture.whenStable();
    fixture.componentInstance.isCurrent.set(!isCurrent);
    await new Promise((resolve) => setTimeout(resolve, 100));

    // Cards may still come above it when it stands still for a frame.
    expect(scrollIntoView.mock.calls.length > 1).toBe(isCurrent);
  });

  it('ovScrollTo lets go when the reader does something', async () => {
    // The wheel event is fired from inside the first scroll, so the reader steps in at once and no
    // second call may follow.
    const scrollIntoView = vi.fn(() =>
      document.body.dispatchEvent(new WheelEvent('wheel', { bubbles: true })),
    );
    const fixture = TestBed.createComponent(CardComponent);
    fixture.nativeElement.querySelector('article').scrollIntoView = scrollIntoView;
    fixture.componentInstance.isCurrent.set(true);
    await fixture.whenStable();
    // Leaves time for several frames, in which further calls would show up.
    await new Promise((resolve) => setTimeout(resolve, 100));

    expect(scrollIntoView).toHaveBeenCalledOnce();
  });

  it('ovTooltip shows its hint where the pointer rests, not where it passes', () => {
    // Comes before the component and the hovering, so that the tooltip's timers are the fake ones.
    vi.useFakeTimers();
    const { nativeElement } = TestBed.createComponent(HintsComponent);
    document.body.append(nativeElement);
    const hints = () => [...document.querySelectorAll('.ov-tooltip')].map(({ textContent }) => textContent);
    const [chat, call] = nativeElement.querySelectorAll('b');
    const hover = (icon: HTMLElement) =>
      icon.dispatchEvent(new PointerEvent('pointerover', { pointerType: 'mouse', bubbles: true }));
    // Runs change detection by hand, which binds the texts of the hints.
    TestBed.tick();

    // Chat is left after 400 ms and Call has also had only 400 ms at the first check, though 800
    // ms have passed in all. At 500 ms Call shows and Chat doesn't, so each move starts the wait
    // afresh.
    hover(chat);
    vi.advanceTimersByTime(400);
    hover(call);
    vi.advanceTimersByTime(400);
    expect(hints()).toEqual([]);
    vi.advanceTimersByTime(100);
    expect(hints()).toEqual(['Call']);
    vi.useRealTimers();
  });
});
