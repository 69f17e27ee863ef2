/*
 * Choices for notifications and for who sees or edits something about a person.
 */
import { EnumValue } from './enum';

/**
 * Member names start in lower case here, unlike those of the two lists below.
 */
export const NotificationPreferenceEnum = {
  noNotifications: 'no_notifications',
  silentNotifications: 'silent_notifications',
  soundNotifications: 'sound_notifications',
} as const;
export type NotificationPreferenceEnum = EnumValue<typeof NotificationPreferenceEnum>;

export const DisplayEnum = {
  Hidden: 'hidden',
  Everyone: 'everyone',
  Person: 'person',
} as const;
export type DisplayEnum = EnumValue<typeof DisplayEnum>;

export const EditableEnum = {
  Admin: 'admin',
  Person: 'person',
} as const;
export type EditableEnum = EnumValue<typeof EditableEnum>;
