import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { CanDeactivateGuard } from '@core/routing/guards/can-deactivate.guard';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { NowNextEffects } from '../now-next/now-next.effects';
import { AgendaSessionEffects } from '../store/agenda-session.effects';
import { AgendaSessionSelectors } from '../store/agenda-session.selectors';
import { AgendaSessionZoomEffects } from '../store/agenda-session-zoom.effects';
import { SessionDetailsPageComponent } from './session-details-page/session-details-page.component';

registerTitleSelector('sessionDetail', AgendaSessionSelectors.title);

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
