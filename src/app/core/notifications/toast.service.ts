import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { getFailureText, isToldByHttpLayer } from '@core/rest/request-failure';
import { NotificationButton, ToastTheme } from './notifications.models';
import { NotificationsService } from './notifications.service';

/** Every text is a translation key, or a plain text that is shown as it stands. */
export interface ToastOptions {
  /** For what may happen several times in a row: one toast tells of it. */
  id?: string;
  title?: string;
  /** In milliseconds; 0 keeps the toast until somebody closes it. */
  duration?: number;
  /** A glyph of the icon font. */
  icon?: string;
  buttons?: NotificationButton[];
  translateParams?: Record<string, unknown>;
}

const STATUSES_WITH_TITLE = [200, 400, 401, 403, 500];
const SAME_FAILURE_MS = 1000;

/** Short notices about what somebody has just done. They make no sound. */
@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly notifications = inject(NotificationsService);

  private lastFailure?: { text: string; at: number };

  success(message = 'TOAST_SUCCESS_MESSAGE_DEFAULT', options: ToastOptions = {}): void {
    this.notifications.createNotification({
      title: 'TOAST_SUCCESS_TITLE',
      ...options,
      message,
      theme: ToastTheme.Success,
      icon: 'check',
      silent: true,
    });
  }

  notify(message: string, options: ToastOptions = {}): void {
    this.notifications.createNotification({
      title: 'TOAST_INFO_TITLE',
      icon: 'info',
      ...options,
      message,
      theme: ToastTheme.Info,
      silent: true,
    });
  }

  error(message: string | string[] = 'TOAST_WARN_MESSAGE_DEFAULT', options: ToastOptions = {}): void {
    this.notifications.createNotification({
      title: 'TOAST_WARN_TITLE',
      icon: 'warning',
      ...options,
      message,
      theme: ToastTheme.Warning,
      silent: true,
    });
  }

  /** For what is no longer so. */
  dismiss(id: string): void {
    this.notifications.dismissNotification(id);
  }

  /**
   * The one way to tell that a request failed: in the server's words, else in those of `message`. Says nothing
   * where the HTTP layer has told it already. Requests that fail together, and alike, are one piece of news.
   */
  failure(error: unknown, message = 'ERROR_SOMETHING_WENT_WRONG'): void {
    if (isToldByHttpLayer(error)) return;
    if (error instanceof HttpErrorResponse && error.error?.non_field_errors) return this.errorFromHttp(error);
    const [text, at] = [getFailureText(error, message), Date.now()];
    if (text === this.lastFailure?.text && at - this.lastFailure.at < SAME_FAILURE_MS) return;
    this.lastFailure = { text, at };
    this.error(text);
  }

  /** What the server objected to in a form, titled by the kind of refusal. `failure` comes here by itself. */
  errorFromHttp(error: HttpErrorResponse, options: ToastOptions = {}): void {
    const body = error.error as { non_field_errors?: string | string[] } | null | undefined;
    this.notifications.createNotification({
      icon: 'error',
      ...options,
      message: body?.non_field_errors?.toString() || 'ERROR_SOMETHING_WENT_WRONG',
      title: STATUSES_WITH_TITLE.includes(error.status) ? `HTTP_RESPONSE_MESSAGE_${error.status}` : undefined,
      theme: ToastTheme.Warning,
      silent: true,
    });
  }
}
