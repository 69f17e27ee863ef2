/*
 * Checks when the scroll area follows new rows and when it leaves the reader alone. The element's
 * sizes are faked, so each test works out positions from `scrollHeight`, `HEIGHT` and the faked
 * `scrollTop`. Setting that position fires no event, so the tests send `scroll` themselves.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { AutoScrollBottomComponent } from './auto-scroll-bottom.component';

const HEIGHT = 300;

describe('AutoScrollBottomComponent', () => {
  let fixture: ComponentFixture<AutoScrollBottomComponent>;
  let area: HTMLElement;
  let button: HTMLButtonElement;
  let scrollHeight: number;

  const addRows = async () => {
    scrollHeight += 200;
    // A new array each time, as the same one would not count as a change of the input.
    fixture.componentRef.setInput('items', [scrollHeight]);
    await fixture.whenStable();
  };
  const scrollAboveBottom = async (distance: number) => {
    area.scrollTop = scrollHeight - HEIGHT - distance;
    area.dispatchEvent(new Event('scroll'));
    await fixture.whenStable();
  };
  const getDistance = () => scrollHeight - HEIGHT - area.scrollTop;

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    fixture = TestBed.createComponent(AutoScrollBottomComponent);
    fixture.componentRef.setInput('useContentArea', false);
    fixture.detectChanges();
    area = fixture.nativeElement.querySelector('.block');
    button = fixture.nativeElement.querySelector('button');
    // Stops at the bottom as a browser does: the component sets `scrollTop` to 1000 and gets 700.
    // The component first scrolls after an `await`, so these properties are in place by then.
    let top = 0;
    scrollHeight = 1000;
    Object.defineProperties(area, {
      offsetHeight: { value: HEIGHT },
      scrollHeight: { get: () => scrollHeight },
      scrollTop: { get: () => top, set: (value) => (top = Math.min(value, scrollHeight - HEIGHT)) },
    });
    await fixture.whenStable();
  });

  // The threshold is 100 and is itself outside: at 100 above, 600 + 300 is not more than 900,
  // while at 80 above, 920 is.
  it.each([
    { above: 150, moves: false },
    { above: 100, moves: false },
    { above: 80, moves: true },
  ])('$above px above the bottom, new rows move the view: $moves', async ({ above, moves }) => {
    await scrollAboveBottom(above);
    expect(button.classList.contains('active')).toBe(!moves);

    await addRows();

    // A view left alone is 200 further from the bottom, by the height of the new rows.
    expect(getDistance()).toBe(moves ? 0 : above + 200);
  });

  it('leads back to the bottom', async () => {
    await scrollAboveBottom(500);
    button.click();
    expect(getDistance()).toBe(0);
    area.dispatchEvent(new Event('scroll'));
    await fixture.whenStable();

    expect(button.classList.contains('active')).toBe(false);
  });

  it('leaves the view where it is while older rows are shown', async () => {
    fixture.componentRef.setInput('shouldScroll', false);
    await addRows();

    expect(getDistance()).toBeGreaterThan(0);
  });

  it('stays at the bottom when rows grow, though the browser moves the view with those above', async () => {
    await addRows();
    scrollHeight += 400;
    // Now 1000 + 300 is far from 1600, yet the position has grown from 900 to 1000. Only moving up
    // counts as leaving, so the next rows still pull the view down.
    area.scrollTop += 100;
    area.dispatchEvent(new Event('scroll'));
    await addRows();

    expect(getDistance()).toBe(0);
  });
});
