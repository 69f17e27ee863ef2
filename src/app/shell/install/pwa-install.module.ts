/*
 * Puts the install page at the empty child path and registers the effects that answer its actions
 * when the module is loaded.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { PwaInstallPageComponent } from './pwa-install-page/pwa-install-page.component';
import { PwaInstallEffects } from './store/pwa-install.effects';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: PwaInstallPageComponent }]),
    EffectsModule.forFeature([PwaInstallEffects]),
  ],
})
export class PwaInstallModule {}
