import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { AlertsEffects } from './alerts.effects';
import { RealtimeNotificationsEffects } from './realtime-notifications.effects';

/** What alerts and notifications do on every page. */
@NgModule({ imports: [EffectsModule.forFeature([AlertsEffects, RealtimeNotificationsEffects])] })
export class AlertsEffectsModule {}
