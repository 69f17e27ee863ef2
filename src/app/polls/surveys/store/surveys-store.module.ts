import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { SurveyCompletePageEffects } from './survey-complete-page.effects';
import { SurveyPageEffects } from './survey-page.effects';
import { SurveysListPagesEffects } from './surveys-list-pages.effects';
import { surveysFeature } from './surveys.reducer';

@NgModule({
  imports: [
    StoreModule.forFeature(surveysFeature),
    EffectsModule.forFeature([SurveysListPagesEffects, SurveyPageEffects, SurveyCompletePageEffects]),
  ],
})
export class SurveysStoreModule {}
