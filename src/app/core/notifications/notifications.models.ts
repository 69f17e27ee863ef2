import { Action } from '@ngrx/store';
import { EnumValue } from '@core/api-model/enum';

/** Sets a toast's accent colour. */
export const ToastTheme = { Success: 'success', Info: 'info', Warning: 'warn' } as const;
export type ToastTheme = EnumValue<typeof ToastTheme>;

/** The toast that counts the unread alerts. */
export const DIGEST_ID = 'digest-notification';

/** How long toasts stay, in milliseconds. */
export const NotificationDuration = { default: 6000, persist: 0 } as const;

export interface NotificationButton {
  /** A translation key or a plain text. */
  text: string;
  icon: string;
  handler: () => void;
}

/** The part of a button that lies in the store; the service keeps what it runs. */
export type ShownNotificationButton = Omit<NotificationButton, 'handler'>;

/** A toast. */
export interface InAppNotification {
  id: string;
  /** A translation key or a plain text. */
  title?: string;
  /** The same. Several texts show as lines. */
  message: string | string[];
  actionAriaLabel?: string;
  /** Dispatched when somebody presses the toast. */
  action?: Action;
  theme?: ToastTheme;
  buttons?: ShownNotificationButton[];
  icon: string;
  translateParams: Record<string, unknown>;
  /** In milliseconds; 0 keeps the toast until somebody closes or presses it. */
  duration: number;
  silent?: boolean;
}

export type NotificationOptions = Partial<Omit<InAppNotification, 'buttons'>> & {
  buttons?: NotificationButton[];
};
