/*
 * Ties together the routes, the store feature and the effects of the social media pages. The list
 * sits at the empty path, and the other routes must match the paths that getNetworks builds:
 * ['facebook', 'summit'] opens facebook/:username. Both Twitter routes show one component, and the
 * mode in their data tells them apart.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { SocialMediaListPageComponent } from './list-page/social-media-list-page.component';
import { FacebookPageComponent } from './network-pages/facebook-page.component';
import { SnapchatPageComponent } from './network-pages/snapchat-page.component';
import { YoutubePageComponent } from './network-pages/youtube-page.component';
import { TwitterPageMode } from './social-media.models';
import { SocialMediaListPageEffects } from './store/social-media-list-page.effects';
import { socialMediaFeature } from './store/social-media.reducer';
import { TwitterPageEffects } from './store/twitter-page.effects';
import { TwitterPageComponent } from './twitter-page/twitter-page.component';

/**
 * The feature and its effects are registered along with the routes, so that they are in place when
 * a page dispatches enterPage. A network that gets a path in getNetworks needs a route here as
 * well.
 */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: SocialMediaListPageComponent },
      { path: 'facebook/:username', component: FacebookPageComponent },
      { path: 'youtube/:username', component: YoutubePageComponent },
      { path: 'snapchat/:username', component: SnapchatPageComponent },
      { path: 'twitter', component: TwitterPageComponent, data: { mode: TwitterPageMode.User } },
      { path: 'twitter-hashtags', component: TwitterPageComponent, data: { mode: TwitterPageMode.Hashtags } },
    ]),
    StoreModule.forFeature(socialMediaFeature),
    EffectsModule.forFeature([SocialMediaListPageEffects, TwitterPageEffects]),
  ],
})
export class SocialMediaModuleModule {}
