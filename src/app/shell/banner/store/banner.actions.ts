/*
 * Defines the events through which components, effects and the reducer of the banner talk to each
 * other. Fetching, accepting and saving come as a request, which starts an effect, and a Success,
 * which carries the result to the reducer.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { CookiePreferences, GlobalBannerConfig } from '../banner.models';

/**
 * The keys become camel-cased creators: 'Reset Global Banner' is dispatched as
 * BannerActions.resetGlobalBanner() and has the type '[Banner] Reset Global Banner'.
 */
export const BannerActions = createActionGroup({
  source: 'Banner',
  events: {
    'Reset Global Banner': emptyProps(),
    'Fetch Global Banner Config': emptyProps(),
    'Fetch Global Banner Config Success': props<{ config: GlobalBannerConfig }>(),
    'Fetch Global Banner Config Failure': props<{ error: HttpErrorResponse }>(),
    'Set Has Dismissed': props<{ hasDismissed: boolean }>(),
    'Dismiss Global Banner': emptyProps(),
    'Fetch Cookies Configuration': emptyProps(),
    'Fetch Cookies Configuration Success': props<{ cookies?: Partial<CookiePreferences> }>(),
    'Accept All Cookies': emptyProps(),
    'Accept All Cookies Success': props<{ cookies: CookiePreferences }>(),
    'Save Selected Cookies': props<{ cookies: CookiePreferences }>(),
    'Save Selected Cookies Success': props<{ cookies: CookiePreferences }>(),
    'Show Cookies Customisation': props<{ show: boolean }>(),
    /** The user has answered the question about cookies. */
    'Cookies Dismissed': emptyProps(),
    'Send Cookies Configuration Success': emptyProps(),
  },
});
