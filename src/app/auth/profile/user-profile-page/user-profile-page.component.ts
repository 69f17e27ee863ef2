/*
 * Connects the profile form to the store. Creating the page dispatches `enterPage` and destroying
 * it dispatches `leavePage`; between the two, signals made from the facades supply what the page
 * shows. A submitted form becomes an `updateProfile` action, and `isSaving` tells while that write
 * runs. Before somebody leaves, `canDeactivate` asks the form whether it holds unsaved changes.
 */
import { Component, computed, inject, OnDestroy, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { defaultIfEmpty, Observable, of, tap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { DeactivatablePage } from '@core/routing/guards/can-deactivate.guard';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PeopleFacadeService } from '@people/store/people-facade.service';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { UserProfileFacadeService } from '../store/user-profile-facade.service';
import { PROFILE_WRITE, UserProfilePageActions } from '../store/user-profile.actions';
import { UserProfileFormComponent } from '../user-profile-form/user-profile-form.component';
import { ProfileUpdate } from '../user-profile.models';

@Component({
  selector: 'ov-user-profile-page',
  imports: [
    ContentScrollbarDirective,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    PageComponent,
    UserProfileFormComponent,
  ],
  templateUrl: './user-profile-page.component.html',
  styleUrl: './user-profile-page.component.scss',
})
export class UserProfilePageComponent implements DeactivatablePage, OnDestroy {
  private readonly dialogs = inject(DialogService);
  private readonly facade = inject(UserProfileFacadeService);
  private readonly writes = inject(RunningWritesService);

  protected readonly pageState = toSignal(this.facade.getUserProfilePageState());
  /**
   * Becomes empty when nobody is signed in any more, which `canDeactivate` relies on.
   */
  protected readonly person = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  /**
   * Until something is loaded this is an empty list, which looks the same as an app without custom
   * fields. The form creates its controls from the first list it gets, so it must not be rendered
   * before the load is done.
   */
  protected readonly customFields = toSignal(this.facade.getCustomFields(), { initialValue: [] });
  protected readonly socialInfo = toSignal(this.facade.getSocialInfo(), { initialValue: [] });
  protected readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  protected readonly visibility = toSignal(inject(PeopleFacadeService).getVisibility());

  /**
   * The page keeps no flag of its own for this: the answer comes from whatever runs under
   * `PROFILE_WRITE`.
   */
  protected readonly isSaving = computed(() => this.writes.isRunning(PROFILE_WRITE));

  /**
   * Undefined while the form isn't rendered; then there is nothing unsaved and the page can be
   * left.
   */
  private readonly form = viewChild(UserProfileFormComponent);

  constructor() {
    this.load();
  }

  ngOnDestroy(): void {
    this.facade.dispatch(UserProfilePageActions.leavePage());
  }

  canDeactivate(): Observable<boolean> {
    // After a logout nobody can stay, whatever is unsaved.
    if (!this.person() || !this.form()?.isUnsaved()) return of(true);
    // `tap` stands before `defaultIfEmpty`, so the `false` that is added for a dialog closing
    // without an answer keeps the page open and leaves the draft alone. The draft has to be
    // discarded here, or it would fill the form again on the next visit.
    return this.dialogs
      .showConfirm({
        title: 'USER_PROFILE_UNSAVED_CHANGES_CONFIRM_TITLE',
        message: 'USER_PROFILE_UNSAVED_CHANGES_CONFIRM_MESSAGE',
      })
      .pipe(
        tap(() => this.form()?.discard()),
        defaultIfEmpty(false),
      );
  }

  /**
   * Separate from the constructor and open to the template, so that the same action can be
   * dispatched again.
   */
  protected load(): void {
    this.facade.dispatch(UserProfilePageActions.enterPage());
  }

  /**
   * Doesn't wait for the save.
   */
  protected onProfileFormSubmit(update: ProfileUpdate): void {
    this.facade.dispatch(UserProfilePageActions.updateProfile(update));
  }
}
