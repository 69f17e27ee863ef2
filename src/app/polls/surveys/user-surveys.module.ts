/*
 * Shows `PersonalSurveysListPageComponent` at the empty path below its mount point. The surveys
 * store is imported here too, so the page has it however it is reached.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PersonalSurveysListPageComponent } from './personal-surveys-list-page/personal-surveys-list-page.component';
import { SurveysStoreModule } from './store/surveys-store.module';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: PersonalSurveysListPageComponent }]),
    SurveysStoreModule,
  ],
})
export class UserSurveysModule {}
