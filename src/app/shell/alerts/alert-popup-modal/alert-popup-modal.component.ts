import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Alert } from '@shell/notifications/notifications.models';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { injectCloseDialog } from '@ui/frame/close-dialog';
import { ModalComponent } from '@ui/frame/modal/modal.component';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { AlertsFacadeService } from '../alerts-facade.service';
import { AlertsActions } from '../alerts.actions';

/** An alert that somebody has to close, and has read then. */
@Component({
  selector: 'ov-alert-popup-modal',
  imports: [CompileHtmlDirective, ContentScrollbarDirective, IonContent, ModalComponent],
  template: `
    <ov-modal icon="notifications_active" [header]="alert().title" (closeClicked)="dismiss()">
      <ion-content ovContentScrollbar>
        <div [ovCompileHtml]="alert().description_rich"></div>
      </ion-content>
    </ov-modal>
  `,
  styles: ':host { display: contents }',
})
export class AlertPopupModalComponent {
  private readonly facade = inject(AlertsFacadeService);
  private readonly closeDialog = injectCloseDialog();

  readonly alert = input.required<Alert>();

  protected dismiss(): void {
    this.facade.dispatch(AlertsActions.markAsRead({ alert: this.alert() }));
    this.closeDialog();
  }
}
