import { NgTemplateOutlet } from '@angular/common';
import { Component, ElementRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, of } from 'rxjs';
import { NavigationActions } from '@shell/navigation/navigation.actions';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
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
    LoadingSpinnerComponent,
    ModalComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './cookie-notice-dialog.component.html',
  styleUrl: './cookie-notice-dialog.component.scss',
})
export class CookieNoticeDialogComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly store = inject(Store);

  protected readonly videoServiceUrl = 'https://www.mux.com/privacy';
  protected readonly hotjarUrl = 'https://help.hotjar.com/';

  protected readonly tags = toSignal(
    inject(CookieNoticeService)
      .getEnabledTags()
      .pipe(catchError(() => of('failed' as const))),
  );

  protected openTerms(): void {
    this.store.dispatch(NavigationActions.openTermsAndConditions());
  }

  protected close(): void {
    void this.host.closest('ion-modal')?.dismiss();
  }
}
