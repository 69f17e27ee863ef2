import { NavigationExtras } from '@angular/router';
import { createActionGroup, props } from '@ngrx/store';

export interface RoutingCommand {
  /** Ids may be numbers. For "Go To Page" the first segment may be a whole path. */
  urlSegments: (string | number)[];
  extras?: NavigationExtras;
}

/** The only way in which features navigate. */
export const AppRoutingActions = createActionGroup({
  source: 'Navigation',
  events: {
    /** `/<app>/modules/…` */
    'Go To App Module': props<RoutingCommand>(),
    /** `/<app>/modules/<the open module>/…` */
    'Go To App Module Page': props<RoutingCommand>(),
    /** `/<app>/…` */
    'Go To App Page': props<RoutingCommand>(),
    /** `/<app>/user/…` */
    'Go To App User Page': props<RoutingCommand>(),
    /** From the root; closes the topmost dialog. */
    'Go To Page': props<RoutingCommand>(),
  },
});
