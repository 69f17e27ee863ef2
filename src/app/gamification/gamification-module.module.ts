/*
 * Sets up the child routes of the gamification area and brings in its store module. One outer
 * component stays in place while its router outlet swaps the tab pages. The paths come from
 * GamificationPageRoutes, which the tab bar also compares with the address, so both change
 * together.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { GamificationPageRoutes } from './gamification.models';
import { GamificationLeaderboardPageComponent } from './leaderboard/gamification-leaderboard-page.component';
import { GamificationModuleComponent } from './module-page/gamification-module.component';
import { GamificationStoreModule } from './store/gamification-store.module';
import { GamificationCompletePageComponent } from './tabs/gamification-complete-page.component';
import { GamificationIncompletePageComponent } from './tabs/gamification-incomplete-page.component';
import { GamificationInfoPageComponent } from './tabs/gamification-info-page.component';

/**
 * The empty child path needs pathMatch 'full': an empty prefix matches every address, so without
 * it the redirect would catch the other tabs as well.
 */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: GamificationModuleComponent,
        children: [
          { path: '', pathMatch: 'full', redirectTo: GamificationPageRoutes.incomplete },
          { path: GamificationPageRoutes.complete, component: GamificationCompletePageComponent },
          { path: GamificationPageRoutes.incomplete, component: GamificationIncompletePageComponent },
          { path: GamificationPageRoutes.leaderboard, component: GamificationLeaderboardPageComponent },
          { path: GamificationPageRoutes.info, component: GamificationInfoPageComponent },
        ],
      },
    ]),
    GamificationStoreModule,
  ],
})
export class GamificationModuleModule {}
