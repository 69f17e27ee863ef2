import { AuthenticatedPerson } from '@core/login/auth.models';

/** The fields of a person that the notification settings change. */
export type NotificationSettings = Pick<
  AuthenticatedPerson,
  'in_app_notification_preference' | 'receive_automated_emails'
>;
