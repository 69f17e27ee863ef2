/*
 * Guards the feature's single, empty route and loads its page on first visit, while the imported
 * effects module registers its effects as soon as this module is loaded.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AuthGuard } from '@core/login/auth.guard';
import { AlertsEffectsModule } from './store/alerts-effects.module';

/** The inbox. */
@NgModule({
  imports: [
    AlertsEffectsModule,
    RouterModule.forChild([
      {
        path: '',
        canActivate: [AuthGuard],
        loadComponent: async () => (await import('./alerts-page/alerts.component')).AlertsComponent,
      },
    ]),
  ],
})
export class AlertsModule {}
