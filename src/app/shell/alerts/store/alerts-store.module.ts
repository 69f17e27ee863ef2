import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { AlertsStartEffects } from './alerts-start.effects';
import { alertsFeature } from './alerts.reducer';

/** What the start needs of the alerts: the number of unread ones. */
@NgModule({
  imports: [StoreModule.forFeature(alertsFeature), EffectsModule.forFeature([AlertsStartEffects])],
})
export class AlertsStoreModule {}
