/*
 * Ties the video library together: its routes, its part of the store and its effects. A video's
 * page opens through `AuthGuard` and takes its title from the store.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { AuthGuard } from '@core/login/auth.guard';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { VodLandingPageComponent } from './landing-page/vod-landing-page.component';
import { VodEffects } from './store/vod.effects';
import { vodFeature } from './store/vod.reducer';
import { VodSelectors } from './store/vod.selectors';
import { VodVideoPageComponent } from './video-page/vod-video-page.component';

// Runs as the code is loaded. The key has to equal `fromSelector` in the video route's data.
registerTitleSelector('vodDetail', VodSelectors.selectTitle);

/**
 * `pathMatch: 'full'` keeps the redirect to the bare path; an empty path would otherwise match as
 * a prefix of the others too.
 */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', redirectTo: 'display' },
      { path: 'display', component: VodLandingPageComponent },
      {
        path: 'video/:videoId',
        component: VodVideoPageComponent,
        canActivate: [AuthGuard],
        data: { title: { fromSelector: 'vodDetail' } },
      },
    ]),
    StoreModule.forFeature(vodFeature),
    EffectsModule.forFeature([VodEffects]),
  ],
})
export class VodModuleModule {}
