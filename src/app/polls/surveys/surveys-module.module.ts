/*
 * Shows `SurveysListPageComponent` at the empty path below wherever this module is mounted, with
 * the surveys store imported next to it.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SurveysListPageComponent } from './surveys-list-page/surveys-list-page.component';
import { SurveysStoreModule } from './store/surveys-store.module';

@NgModule({
  imports: [RouterModule.forChild([{ path: '', component: SurveysListPageComponent }]), SurveysStoreModule],
})
export class SurveysModuleModule {}
