import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { AuthGuard } from '@core/login/auth.guard';
import { AlertsEffects } from './store/alerts.effects';
import { RealtimeNotificationsEffects } from './store/realtime-notifications.effects';

/** The inbox, and what alerts and notifications do on every other page. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        canActivate: [AuthGuard],
        loadComponent: async () => (await import('./alerts-page/alerts.component')).AlertsComponent,
      },
    ]),
    EffectsModule.forFeature([AlertsEffects, RealtimeNotificationsEffects]),
  ],
})
export class AlertsModule {}
