import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { SocialInfo } from '@core/api-model/social-info';
import { BusinessCardDesign } from '../business-cards.models';

export const BusinessCardsActions = createActionGroup({
  source: 'Business Cards',
  events: {
    reset: emptyProps(),
    /** Gets those of the design and the social links that aren't held yet. */
    'Complete My Card': emptyProps(),
    'Get My Card Design': emptyProps(),
    'Get My Card Design Success': props<{ design: BusinessCardDesign }>(),
    'Get My Card Design Failure': props<{ error: HttpErrorResponse }>(),
    'Get Social Info': emptyProps(),
    'Get Social Info Success': props<{ socialInfo: SocialInfo[] }>(),
    'Get Social Info Failure': props<{ error: HttpErrorResponse }>(),
    /** With `isCompany`, the person is the company's main representative. */
    'Open Exchange Modal': props<{ personId: number; isCompany?: boolean }>(),
    'Exchange Business Card': props<{ personId: number; message: string; isCompany?: boolean }>(),
    'Exchange Business Card Success': props<{ personId: number }>(),
    'Exchange Business Card Failure': props<{ error: HttpErrorResponse }>(),
  },
});

/** The key of the running write that sends one's card to that person. */
export const exchangeWrite = (personId: number): string => `business-card-exchange-${personId}`;
