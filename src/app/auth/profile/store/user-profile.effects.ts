/*
 * Turns the actions of the profile page into requests, and their answers into further actions.
 * Entering the page, an uploaded image or a failed update asks for the person anew, and the
 * refreshed person in turn leads to reading the custom fields and links. A save sends its parts
 * side by side, then reads the page data back and reports it together with the person. Toasts, the
 * draft and the triggers follow the outcome in effects that dispatch nothing.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import {
  catchError,
  filter,
  forkJoin,
  map,
  mergeMap,
  Observable,
  of,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import { EventTypeEnum } from '@core/api-model/action.enums';
import { SocialInfo } from '@core/api-model/social-info';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { AuthenticationActions, AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { UserProfileApiService } from '@core/login/user-profile-api.service';
import { ToastService } from '@core/notifications/toast.service';
import { getFailureText, isToldByHttpLayer } from '@core/rest/request-failure';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { TriggerHandlerService } from '@shell/configured-actions/trigger-handler.service';
import { CustomFieldsService } from '../custom-fields.service';
import { getProfileDraft } from '../profile-draft';
import { ProfilePageData, ProfileUpdate } from '../user-profile.models';
import { PROFILE_WRITE, UserProfileApiActions, UserProfilePageActions } from './user-profile.actions';

const userProfileCustomFieldsType = 'people';

@Injectable()
export class UserProfileEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(UserProfileApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly customFieldsService = inject(CustomFieldsService);
  private readonly drafts = inject(DraftsService);
  private readonly toasts = inject(ToastService);
  private readonly triggers = inject(TriggerHandlerService);
  private readonly writes = inject(RunningWritesService);
  private readonly request = injectAppRequest();

  /**
   * The name is read when an action arrives, and must be set by then.
   */
  readonly refreshPerson$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        UserProfilePageActions.enterPage,
        UserProfileApiActions.uploadImageSuccess,
        // Some of it may have been saved, and must not be created again by the next attempt.
        UserProfileApiActions.updateProfileFailure,
      ),
      concatLatestFrom(() => this.appCore.getAppName()),
      map(([, appName]) => AuthenticationActions.refreshAuthenticatedPerson({ appName: appName! })),
    ),
  );

  /**
   * Reacts to a refreshed person whoever asked for it, and thus also to the one that a successful
   * save dispatches. `switchMap` gives up a read that is still running when a newer person
   * arrives.
   */
  readonly loadUserProfilePageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AuthenticationApiActions.refreshAuthenticatedPersonSuccess),
      switchMap(({ authenticatedPerson }) =>
        this.request(
          (appName) => this.readPageData(appName, authenticatedPerson.id),
          UserProfileApiActions.getUserProfilePageDataSuccess,
          UserProfileApiActions.getUserProfilePageDataFailure,
        ),
      ),
    ),
  );

  /**
   * `mergeMap` doesn't cancel a running save when another update comes, as `switchMap` would in
   * the middle of its requests. The refreshed person is listed before the page data that belongs
   * to it.
   */
  readonly updateProfile$ = createEffect(() =>
    this.actions$.pipe(
      ofType(UserProfilePageActions.updateProfile),
      mergeMap((update) =>
        this.writes.once(
          PROFILE_WRITE,
          this.request(
            (appName) => this.save(appName, update),
            ({ person: authenticatedPerson, data }) => [
              AuthenticationApiActions.refreshAuthenticatedPersonSuccess({ authenticatedPerson }),
              UserProfileApiActions.updateProfileSuccess(data),
            ],
            UserProfileApiActions.updateProfileFailure,
          ),
        ),
      ),
    ),
  );

  readonly updateProfileSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(UserProfileApiActions.updateProfileSuccess),
        tap(() => {
          // The draft is cleared on success alone, so a refused save leaves what was typed.
          getProfileDraft(this.drafts).value.set(undefined);
          this.toasts.success('USER_PROFILE_PROFILE_UPDATED');
        }),
      ),
    { dispatch: false },
  );

  readonly updateProfileFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(UserProfileApiActions.updateProfileFailure),
        filter(({ error }) => !isToldByHttpLayer(error)),
        tap(({ error }) => {
          // Without a text for the error, the empty string is dropped and the general message
          // stands alone.
          this.toasts.error(['USER_PROFILE_UPDATE_FAILURE', getFailureText(error, '')].filter(Boolean));
        }),
      ),
    { dispatch: false },
  );

  readonly handleTriggers$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(UserProfileApiActions.uploadImageSuccess),
        tap(() => void this.triggers.handle(EventTypeEnum.PROFILEPICTUREUPLOADED, '')),
      ),
    { dispatch: false },
  );

  /**
   * The two flags ask for the fields that the person alone may see, and for those still empty, so
   * that the form can offer them. The links are requested without naming a person, hence the
   * filter.
   */
  private readPageData(appName: string, personId: number): Observable<ProfilePageData> {
    return forkJoin({
      customFields: this.customFieldsService.getById(
        String(personId),
        userProfileCustomFieldsType,
        true,
        true,
      ),
      socialInfo: this.api
        .getSocialInfo(appName)
        .pipe(map((links) => links.filter(({ profile }) => profile === personId))),
    });
  }

  /** A refused request doesn't keep the others from being made. */
  private save(
    appName: string,
    { personId, person, socialInfo, customFieldValues }: ProfileUpdate,
  ): Observable<{ person: AuthenticatedPerson; data: ProfilePageData }> {
    // Filled by all attempts in the order in which they fail. The error thrown at the end is
    // therefore the earliest one, not that of the first request in the list.
    const errors: HttpErrorResponse[] = [];
    // Turns an error into `undefined`. Otherwise `forkJoin` would fail at the first error and
    // unsubscribe from the requests still running.
    const attempt = <T>(request: Observable<T>): Observable<T | undefined> =>
      request.pipe(
        catchError((error: HttpErrorResponse) => {
          errors.push(error);
          return of(undefined);
        }),
      );

    // The person is patched even if nothing of it has changed, since the answer is needed as
    // `savedPerson`. One changed link and two custom values thus make four requests. If the link
    // is refused, the other three still run to their end, but the save as a whole fails and no
    // page data is read.
    return forkJoin([
      attempt(this.api.patchUserProfile(appName, person)),
      ...socialInfo.map((link) => attempt<unknown>(this.saveLink(appName, link))),
      ...customFieldValues.map((value) =>
        attempt<unknown>(this.api.createOrUpdateCustomValue(appName, value)),
      ),
    ]).pipe(
      switchMap(([savedPerson]) =>
        savedPerson && !errors.length
          ? this.readPageData(appName, personId).pipe(map((data) => ({ person: savedPerson, data })))
          : throwError(() => errors[0]),
      ),
    );
  }

  /**
   * A link with a `uuid` but no `info` was stored before and has been cleared, so it is deleted.
   * Repeating `uuid` in the copy tells the type checker that it is set.
   */
  private saveLink(appName: string, link: SocialInfo): Observable<unknown> {
    const { uuid, info } = link;
    return uuid && !info
      ? this.api.deleteSocialInfo(appName, { ...link, uuid })
      : this.api.createOrUpdateSocialInfo(appName, link);
  }
}
