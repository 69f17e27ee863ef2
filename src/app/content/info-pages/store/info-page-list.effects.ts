/*
 * Loads the info pages of a module when its list page is entered or refreshed, and reports the
 * outcome as an API action for the reducer.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { switchMap } from 'rxjs';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { InfoPageApiService } from '../info-page-api.service';
import { InfoPageApiActions, InfoPageListPageActions } from './info-page.actions';

@Injectable()
export class InfoPageListEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(InfoPageApiService);
  private readonly load = injectPageLoad(InfoPageListPageActions.leavePage);

  /**
   * `switchMap` drops a load still under way when a newer action arrives, so a slow answer for
   * module 3 can't replace that for module 5.
   */
  readonly list$ = createEffect(() =>
    this.actions$.pipe(
      ofType(InfoPageListPageActions.enterPage, InfoPageListPageActions.refreshPageData),
      switchMap((action) =>
        this.load(
          action,
          (appName) => this.api.getModuleInfoPages(appName, action.moduleId),
          (infoPages) => InfoPageApiActions.getInfoPageListPageDataSuccess({ infoPages }),
          InfoPageApiActions.getInfoPageListPageDataFailure,
        ),
      ),
    ),
  );
}
