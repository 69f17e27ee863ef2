/*
 * Routes a single survey and its completion page, both by the same poll group parameter, and
 * brings the surveys store along. Loading the code also registers a title selector.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { SurveysRouteParam } from '../poll-route-params';
import { SurveysStoreModule } from './store/surveys-store.module';
import { SurveysSelectors } from './store/surveys.selectors';
import { SurveyCompletePageComponent } from './survey-complete-page/survey-complete-page.component';
import { SurveyPageComponent } from './survey-page/survey-page.component';

// Runs once when the file is first imported, before Angular creates the module.
registerTitleSelector('pollDetail', SurveysSelectors.selectSurveyTitle);

/**
 * `12/complete` opens the completion page and `12` the survey itself.
 */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: `:${SurveysRouteParam.pollGroupId}/complete`, component: SurveyCompletePageComponent },
      { path: `:${SurveysRouteParam.pollGroupId}`, component: SurveyPageComponent },
    ]),
    SurveysStoreModule,
  ],
})
export class SurveysModule {}
