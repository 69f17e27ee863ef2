/*
 * Shows the info page list at the empty child path and brings in the store module that the list
 * page depends on.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { InfoPageListPageComponent } from './info-page-list-page/info-page-list-page.component';
import { InfoPageStoreModule } from './store/info-page-store.module';

@NgModule({
  imports: [RouterModule.forChild([{ path: '', component: InfoPageListPageComponent }]), InfoPageStoreModule],
})
export class InfoPageModuleModule {}
