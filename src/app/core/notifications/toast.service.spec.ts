/*
 * Checks which toast ToastService asks for, with a spy in place of NotificationsService, so
 * nothing is shown or stored. The cases cover the wording of HTTP errors, the way failure chooses
 * between a form's errors and other ones, the silence about repeated failures, and which options a
 * caller can override.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { NotificationOptions } from './notifications.models';
import { NotificationsService } from './notifications.service';
import { ToastService } from './toast.service';

describe('ToastService', () => {
  // One spy serves all tests, so they look at its last calls, or clear it first where the number
  // of calls matters.
  const createNotification = vi.fn((_options: NotificationOptions) => undefined);
  let toasts: ToastService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [{ provide: NotificationsService, useValue: { createNotification } }],
    });
    toasts = TestBed.inject(ToastService);
  });

  // Each row holds status, body, expected title and expected message. Several form errors are
  // joined by commas. 404 has no title of its own, and a body without non_field_errors, or none at
  // all, falls back to the general text.
  it.each([
    [400, { non_field_errors: ['a', 'b'] }, 'HTTP_RESPONSE_MESSAGE_400', 'a,b'],
    [403, { non_field_errors: 'Not you.' }, 'HTTP_RESPONSE_MESSAGE_403', 'Not you.'],
    [404, { detail: 'x' }, undefined, 'ERROR_SOMETHING_WENT_WRONG'],
    [500, null, 'HTTP_RESPONSE_MESSAGE_500', 'ERROR_SOMETHING_WENT_WRONG'],
  ])('says what the server objected to: %s', (status, error, title, message) => {
    toasts.errorFromHttp(new HttpErrorResponse({ status, error }));
    expect(createNotification.mock.lastCall?.[0]).toMatchObject({
      title,
      message,
      icon: 'error',
      silent: true,
    });
  });

  it('tells of any failure, and of what a form got wrong as such', () => {
    for (const error of [{ non_field_errors: ['Taken.'] }, { detail: 'Gone.' }]) {
      toasts.failure(new HttpErrorResponse({ status: 400, error }));
    }
    // The form error takes its title from the status, the other one the general warning title,
    // though both are 400.
    expect(createNotification.mock.calls.slice(-2).map(([{ title, message }]) => [title, message])).toEqual([
      ['HTTP_RESPONSE_MESSAGE_400', 'Taken.'],
      ['TOAST_WARN_TITLE', 'Gone.'],
    ]);
  });

  // Only the same text within 1000 ms of the last one told is dropped: 10 repeats 0, 20 has
  // another text, and 2000 comes 1980 ms after its like.
  it('tells once of requests that fail together and alike', () => {
    createNotification.mockClear();
    const now = vi.spyOn(Date, 'now');
    for (const [time, detail] of [
      [0, 'Gone.'],
      [10, 'Gone.'],
      [20, 'Full.'],
      [2000, 'Full.'],
    ] as const) {
      now.mockReturnValue(time);
      toasts.failure(new HttpErrorResponse({ status: 400, error: { detail } }));
    }
    now.mockRestore();
    expect(createNotification.mock.calls.map(([{ message }]) => message)).toEqual([
      'Gone.',
      'Full.',
      'Full.',
    ]);
  });

  // The caller's icon gives way to the check mark, while a duration of 0 must pass through and not
  // be taken for a missing one.
  it('keeps its own icon and a duration of nothing', () => {
    toasts.success(undefined, { icon: 'star', duration: 0 });
    expect(createNotification.mock.lastCall?.[0]).toMatchObject({
      message: 'TOAST_SUCCESS_MESSAGE_DEFAULT',
      icon: 'check',
      duration: 0,
    });
  });
});
