import { inject, Injectable } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { defer, map, Observable, of, switchMap, takeUntil } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { ModalIds } from '@core/dialogs/modal-ids';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { retryUntilAnswered } from '@core/rest/retry-with-backoff';
import { AppSettings } from '@core/store/app-settings.models';
import { CurrentPersonService } from '@core/store/current-person.service';
import { PrivacyPatch, PrivacySettings } from './terms.models';
import { TosApiService } from './tos-api.service';

/** The dialogs about terms, privacy and cookies. Each gives what it was closed with. */
@Injectable({ providedIn: 'root' })
export class TosDialogService {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly dialogs = inject(DialogService);
  private readonly tosApi = inject(TosApiService);

  /** True when the terms were accepted, false when they were declined. */
  showTosDialog(appUrl: string): Observable<boolean | undefined> {
    return this.open(async () => {
      const { TosDialogComponent } = await import('./tos-dialog/tos-dialog.component');
      return { component: TosDialogComponent, componentProps: { appUrl }, id: ModalIds.TosDialog };
    });
  }

  /** With defaults every setting starts switched on. */
  showPrivacySettingsDialog(
    app: AppSettings,
    loggedInUser: AuthenticatedPerson,
    useDefaults = true,
  ): Observable<PrivacySettings | undefined> {
    return this.open(async () => {
      const { PrivacySettingsDialogComponent } =
        await import('./privacy-settings-dialog/privacy-settings-dialog.component');
      return {
        component: PrivacySettingsDialogComponent,
        componentProps: { app, loggedInUser, useDefaults },
      };
    });
  }

  showCookieNotice(): Observable<void> {
    return this.open(async () => {
      const { CookieNoticeDialogComponent } =
        await import('./cookie-notice-dialog/cookie-notice-dialog.component');
      return { component: CookieNoticeDialogComponent };
    });
  }

  /** Asks for what the person hasn't agreed to yet, and gives whether they may use the app. */
  checkAndShowDialog(app: AppSettings, person: AuthenticatedPerson): Observable<boolean> {
    return this.tosApi.hasAccepted(app.url_name).pipe(
      // Without an answer nobody would be asked, and everything that waits for the terms would stay away.
      retryUntilAnswered(),
      switchMap((hasAccepted) => (hasAccepted ? of(true) : this.askForTerms(app, person))),
    );
  }

  getProfileUpdate(settings: PrivacySettings): PrivacyPatch {
    return {
      show_in_people_modules: settings.profileVisible,
      chat_enabled: settings.chatEnabled,
      accepts_video_calls: settings.acceptsVideoCalls,
      meeting_booking_enabled: settings.meetingBookingEnabled,
      business_cards_enabled: settings.businessCardsEnabled,
    };
  }

  private askForTerms(app: AppSettings, person: AuthenticatedPerson): Observable<boolean> {
    return this.showTosDialog(app.url_name).pipe(
      switchMap((accepted) =>
        accepted
          ? this.showPrivacySettingsDialog(app, person).pipe(
              map((settings) => {
                if (settings) {
                  const patch = this.getProfileUpdate(settings);
                  this.authentication.dispatch(AuthenticationActions.patchAuthenticatedPerson({ patch }));
                }
                return true;
              }),
            )
          : of(false),
      ),
    );
  }

  /** The dialogs stay over a change of page, and close when the person signs out. */
  private open<T>(load: () => Promise<ModalOptions>): Observable<T | undefined> {
    return defer(load).pipe(
      switchMap((options) =>
        this.dialogs.openDialog<T>({ ...options, backdropDismiss: false, staysOpen: true }),
      ),
      takeUntil(this.currentPerson.changed$),
    );
  }
}
