import { PageQuery } from '@ui/lists/list.models';

export const AlertsTab = { Current: 0, Archived: 1 } as const;
export type AlertsTab = (typeof AlertsTab)[keyof typeof AlertsTab];

export const AlertListFilter = { Read: 0, Unread: 1, All: 2 } as const;
export type AlertListFilter = (typeof AlertListFilter)[keyof typeof AlertListFilter];

/** Which entries of the inbox are listed; read and unread ones alike while `read` is unset. */
export interface NotificationQuery extends PageQuery {
  archived?: boolean;
  read?: boolean;
}
