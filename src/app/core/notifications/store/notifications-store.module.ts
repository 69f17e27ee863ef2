/*
 * Registers the toast state together with its effects, without which toasts would neither time
 * out, sound nor answer a press.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { NotificationsEffects } from './notifications.effects';
import { notificationsFeature } from './notifications.reducer';

@NgModule({
  imports: [StoreModule.forFeature(notificationsFeature), EffectsModule.forFeature([NotificationsEffects])],
})
export class NotificationsStoreModule {}
