/*
 * Wires up the widget page: one route at the empty path, with the store slice and effects it
 * needs, registered when this module is loaded.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { WidgetEffects } from './store/widget.effects';
import { widgetFeature } from './store/widget.reducer';
import { WidgetPageComponent } from './widget-page/widget-page.component';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: WidgetPageComponent }]),
    StoreModule.forFeature(widgetFeature),
    EffectsModule.forFeature([WidgetEffects]),
  ],
})
export class WidgetModuleModule {}
