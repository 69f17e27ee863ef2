/*
 * Loads an app's terms together with whether they were already accepted, and records the person's
 * consent. A change of the app's URL name loads both again. Consent goes to the server first and
 * the dialog closes afterwards, so a caller that receives true can rely on the agreement having
 * been answered without an error.
 */
import { Component, inject, input, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, of, switchMap, take } from 'rxjs';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { retryable } from '@ui/frame/load-failure/retryable';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { ModalComponent } from '@ui/frame/modal/modal.component';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { TosApiService } from '../tos-api.service';

/** An app's terms: a short text, and the full policy behind a link. Closes with what was decided. */
@Component({
  selector: 'ov-tos-dialog',
  imports: [
    CompileHtmlDirective,
    ContentScrollbarDirective,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    ModalComponent,
    TranslatePipe,
  ],
  templateUrl: './tos-dialog.component.html',
  styleUrl: './tos-dialog.component.scss',
})
export class TosDialogComponent {
  private readonly authentication = inject(AuthenticationFacadeService);
  /**
   * The boolean given here is what showTosDialog emits; during the check at login, anything but
   * true counts as declined.
   */
  protected readonly close = injectCloseDialog<boolean>();
  private readonly toasts = inject(ToastService);
  private readonly tosApi = inject(TosApiService);

  /** The app's URL name. */
  readonly appUrl = input.required<string>();

  /**
   * forkJoin emits once both parts have completed. The login state is a lasting stream, so without
   * take(1) it could hold the result back for good. For visitors the API isn't asked, and
   * isAccepted is true. If either request fails, neither result is delivered.
   */
  protected readonly terms = retryable(toObservable(this.appUrl), (appUrl) =>
    forkJoin({
      texts: this.tosApi.get(appUrl),
      // Visitors have nothing to accept.
      isAccepted: this.authentication.isAuthenticated().pipe(
        take(1),
        switchMap((isAuthenticated) => (isAuthenticated ? this.tosApi.hasAccepted(appUrl) : of(true))),
      ),
    }),
  );
  /**
   * Starts with the short text; the full policy is asked for separately.
   */
  protected readonly showsPolicy = signal(false);
  protected readonly isSending = signal(false);

  protected accept(): void {
    // Set before the request goes out, so the view can tell that an answer is pending. It is
    // cleared only on failure, where the dialog stays open for another try; on success the dialog
    // closes.
    this.isSending.set(true);
    this.tosApi.agree(this.appUrl()).subscribe({
      next: () => this.close(true),
      error: (error) => {
        this.isSending.set(false);
        this.toasts.failure(error);
      },
    });
  }
}
