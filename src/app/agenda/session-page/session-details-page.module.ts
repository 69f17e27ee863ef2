/*
 * Sets up the route of the session page together with its effects, its title and its failure
 * action. The two registrations are plain calls beside the class: they run once, when the module's
 * code is loaded, and so before the page itself is created.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { CanDeactivateGuard } from '@core/routing/guards/can-deactivate.guard';
import { registerPageFailure } from '@core/routing/page-failures';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { AgendaApiActions } from '../store/agenda-session.actions';
import { AgendaSessionEffects } from '../store/agenda-session.effects';
import { AgendaSessionSelectors } from '../store/agenda-session.selectors';
import { AgendaSessionZoomEffects } from '../store/agenda-session-zoom.effects';
import { NowNextEffects } from '../store/now-next.effects';
import { SessionDetailsPageComponent } from './session-details-page/session-details-page.component';

// The route's data below names the same key in fromSelector, so both have to change together.
registerTitleSelector('sessionDetail', AgendaSessionSelectors.title);
registerPageFailure(AgendaApiActions.fetchSessionPageFailure);

@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: SessionDetailsPageComponent,
        canDeactivate: [CanDeactivateGuard],
        data: { title: { fromSelector: 'sessionDetail' } },
      },
    ]),
    EffectsModule.forFeature([AgendaSessionEffects, AgendaSessionZoomEffects, NowNextEffects]),
  ],
})
export class SessionDetailsPageModule {}
