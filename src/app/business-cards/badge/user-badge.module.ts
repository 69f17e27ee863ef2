/*
 * Shows the badge page at the address that the parent route gives this module.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { UserBadgePageComponent } from './user-badge-page.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: UserBadgePageComponent }])] })
export class UserBadgeModule {}
