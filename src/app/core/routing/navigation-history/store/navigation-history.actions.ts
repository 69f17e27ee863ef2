import { createActionGroup, emptyProps, props } from '@ngrx/store';

export interface NavigationHistoryItem {
  /** The page's path. */
  url: string;
  /** Its query string. */
  params?: string;
}

export const NavigationHistoryActions = createActionGroup({
  source: 'Navigation History',
  events: {
    Stamp: emptyProps(),
    'Stamp Success': props<{ item: NavigationHistoryItem }>(),
    'Update Success': props<{ item: NavigationHistoryItem }>(),
    Forget: emptyProps(),
    Back: emptyProps(),
    /** The page that was to be forgotten, or gone back from, has been left. */
    'Leave Success': emptyProps(),
  },
});
