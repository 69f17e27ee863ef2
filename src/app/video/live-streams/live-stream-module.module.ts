/*
 * Opens the list page for the empty path, and registers the state and the effects that this page
 * works with. The redirect asks for a full match, since an empty prefix would match the list's own
 * path too.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { LiveStreamListPageComponent } from './list-page/live-stream-list-page.component';
import { LiveStreamEffects } from './store/live-stream.effects';
import { liveStreamFeature } from './store/live-stream.reducer';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', redirectTo: 'list' },
      { path: 'list', component: LiveStreamListPageComponent },
    ]),
    StoreModule.forFeature(liveStreamFeature),
    EffectsModule.forFeature([LiveStreamEffects]),
  ],
})
export class LiveStreamModuleModule {}
