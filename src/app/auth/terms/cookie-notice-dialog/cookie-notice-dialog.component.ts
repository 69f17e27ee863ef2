/*
 * Shows the cookie notice as a dialog. The tags enabled for the app are loaded through the cookie
 * notice service, wrapped so that a failed load can be tried again, while closing and opening the
 * terms are left to the injected close function and to a navigation action.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { of } from 'rxjs';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { NavigationActions } from '@core/navigation/store/navigation.actions';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { retryable } from '@ui/frame/load-failure/retryable';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { ModalComponent } from '@ui/frame/modal/modal.component';
import { CookieNoticeService } from '../cookie-notice.service';

/** Which cookies the open app sets, and why. */
@Component({
  selector: 'ov-cookie-notice-dialog-dialog',
  imports: [
    ContentScrollbarDirective,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    ModalComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './cookie-notice-dialog.component.html',
  styleUrl: './cookie-notice-dialog.component.scss',
})
export class CookieNoticeDialogComponent {
  protected readonly close = injectCloseDialog();
  private readonly cookieNotice = inject(CookieNoticeService);
  private readonly store = inject(Store);

  protected readonly videoServiceUrl = 'https://www.mux.com/privacy';
  protected readonly hotjarUrl = 'https://help.hotjar.com/';

  /**
   * The tags depend on no input, so of(undefined) merely sets off the first load. The service is
   * called inside a function, which lets each attempt make a fresh request.
   */
  protected readonly enabledTags = retryable(of(undefined), () => this.cookieNotice.getEnabledTags());

  /**
   * Only dispatches the navigation; this method doesn't close the dialog itself.
   */
  protected openTerms(): void {
    this.store.dispatch(NavigationActions.openTermsAndConditions());
  }
}
