import { getRouterSelectors } from '@ngrx/router-store';

/** Route parameters are inherited, so the deepest route's hold those of all its ancestors. */
export const RouterSelectors = getRouterSelectors();
