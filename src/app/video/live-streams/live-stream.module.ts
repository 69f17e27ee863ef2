/*
 * Opens the page of one live stream and passes on its id as streamId.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LiveStreamPageComponent } from './stream-page/live-stream-page.component';

@NgModule({
  imports: [RouterModule.forChild([{ path: ':streamId', component: LiveStreamPageComponent }])],
})
export class LiveStreamModule {}
