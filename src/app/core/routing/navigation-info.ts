import { Navigation } from '@angular/router';

/** What a navigation tells of itself, in its `info`. */
export interface NavigationInfo {
  /** By the client's own way back. */
  isBack?: boolean;
  /** To another tab of the open page, which leaves the keyboard where it is. */
  isTab?: boolean;
  /** The open page only writes its state into its address. */
  isAddressUpdate?: boolean;
  /** To a post's field for comments. */
  toComment?: boolean;
  /** To a page that tells of a failure: the address that couldn't be opened, if one can try again. */
  failedUrl?: string;
}

export const getNavigationInfo = (navigation: Navigation | null): NavigationInfo =>
  (navigation?.extras.info ?? {}) as NavigationInfo;

/** To a page where one has been: whoever comes back is led to their place in it. */
export const isWayBack = (navigation: Navigation | null): boolean =>
  navigation?.trigger === 'popstate' || !!getNavigationInfo(navigation).isBack;
