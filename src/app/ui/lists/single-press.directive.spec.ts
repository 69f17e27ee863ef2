/*
 * Clicks the first button left in a list whose rows go when they are answered, with time stamps
 * and places set by hand, and reads from the remaining requests which clicks got through the
 * directive.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SinglePressDirective } from './single-press.directive';

@Component({
  selector: 'ov-test-requests',
  imports: [SinglePressDirective],
  template: `
    <div ovSinglePress>
      @for (request of requests(); track request) {
        <button (click)="answer(request)">{{ request }}</button>
      }
    </div>
  `,
})
class RequestsComponent {
  readonly requests = signal([1, 2, 3, 4, 5]);

  answer(request: number): void {
    this.requests.update((requests) => requests.filter((other) => other !== request));
  }
}

it('answers one request with a double click, and the next with a press of its own or by keyboard', async () => {
  const fixture = TestBed.createComponent(RequestsComponent);
  // Waiting until the fixture is stable takes the answered row out of the page first; the
  // directive stops a second click only once the button pressed before has gone.
  const press = async (timeStamp: number, init: MouseEventInit = { detail: 1 }) => {
    await fixture.whenStable();
    const event = new MouseEvent('click', { bubbles: true, ...init });
    // An event's own time stamp is read-only, so a property on the instance covers it.
    Object.defineProperty(event, 'timeStamp', { value: timeStamp });
    fixture.nativeElement.querySelector('button').dispatchEvent(event);
  };

  await press(1000);
  // 300 ms after the first and in the same place: stopped, so request 2 stays.
  await press(1300);
  expect(fixture.componentInstance.requests()).toEqual([2, 3, 4, 5]);
  // 600 ms after the last click, so request 2 goes. The next is only 100 ms later but 90 pixels
  // away, and the one after has no `detail`: 3 and 4 go as well.
  await press(1900);
  await press(2000, { detail: 1, clientY: 90 });
  await press(2100, { detail: 0, clientY: 90 });
  expect(fixture.componentInstance.requests()).toEqual([5]);
});
