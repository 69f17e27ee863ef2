/*
 * Brings the networking routes, state and effects together, to be loaded as one feature. The empty
 * path redirects to 'list'; pathMatch 'full' is needed because an empty path is otherwise a prefix
 * of every URL.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { MinglaListPageComponent } from './mingla-list-page/mingla-list-page.component';
import { MinglaRoomsEffects } from './store/mingla-rooms.effects';
import { minglaFeature } from './store/mingla.reducer';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', redirectTo: 'list' },
      { path: 'list', component: MinglaListPageComponent },
    ]),
    StoreModule.forFeature(minglaFeature),
    EffectsModule.forFeature([MinglaRoomsEffects]),
  ],
})
export class VirtualNetworkingModuleModule {}
