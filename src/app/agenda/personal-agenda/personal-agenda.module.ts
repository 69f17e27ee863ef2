/*
 * Wires the page to its route and registers the store feature and effects that it needs, so that
 * enterPage finds a reducer and an effect listening.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { NewPersonalAgendaPageComponent } from './personal-agenda-page/new-personal-agenda-page.component';
import { PersonalAgendaEffects } from './store/personal-agenda.effects';
import { personalAgendaFeature } from './store/personal-agenda.reducer';

/**
 * The effects class isn't provided in root, so without forFeature here its requests would never
 * run.
 */
@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: NewPersonalAgendaPageComponent }]),
    StoreModule.forFeature(personalAgendaFeature),
    EffectsModule.forFeature([PersonalAgendaEffects]),
  ],
})
export class PersonalAgendaModule {}
