/*
 * Switches on the surveys feature for whoever imports the module: the state slice together with
 * the effects classes that load and change its data.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { registerPageFailure } from '@core/routing/page-failures';
import { PersonalSurveysListPageEffects } from './personal-surveys-list-page.effects';
import { SurveyCompletePageEffects } from './survey-complete-page.effects';
import { SurveyPageEffects } from './survey-page.effects';
import { SurveysListPageEffects } from './surveys-list-page.effects';
import { SurveysApiActions } from './surveys.actions';
import { surveysFeature } from './surveys.reducer';

// Runs once, when this file is first evaluated. The failures of the two lists are not registered
// here; the reducer answers them by ending the list's initialising state.
registerPageFailure(
  SurveysApiActions.getSurveyPageDataFailure,
  SurveysApiActions.getSurveyCompletePageDataFailure,
);

@NgModule({
  imports: [
    StoreModule.forFeature(surveysFeature),
    EffectsModule.forFeature([
      PersonalSurveysListPageEffects,
      SurveysListPageEffects,
      SurveyPageEffects,
      SurveyCompletePageEffects,
    ]),
  ],
})
export class SurveysStoreModule {}
