/*
 * Registers the agenda's four reducers as one feature state, together with the effects for the
 * person's schedule.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { agendaModuleReducer } from './agenda-module.reducer';
import { agendaSessionReducer } from './agenda-session.reducer';
import { agendaSessionZoomReducer } from './agenda-session-zoom.reducer';
import { agendaSharedReducer } from './agenda-shared.reducer';
import { AgendaSharedEffects } from './agenda-shared.effects';
import { AGENDA_FEATURE } from './agenda.selectors';

/**
 * The selectors read the slices by these very keys, such as sessionPage and sessionZoom, so
 * renaming one means changing both sides.
 */
@NgModule({
  imports: [
    StoreModule.forFeature(AGENDA_FEATURE, {
      module: agendaModuleReducer,
      shared: agendaSharedReducer,
      sessionPage: agendaSessionReducer,
      sessionZoom: agendaSessionZoomReducer,
    }),
    EffectsModule.forFeature([AgendaSharedEffects]),
  ],
})
export class AgendaStoreModule {}
