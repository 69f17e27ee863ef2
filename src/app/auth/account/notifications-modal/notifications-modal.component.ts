/*
 * Shows the person's two notification settings as a form of checkboxes and translates both ways
 * between the form and the person's fields. The input fills the form once, at the start. Saving
 * only builds the settings and closes the dialog with them, so storing them is up to whoever
 * opened it. Web push stands apart: asking for it dispatches an action at once, whether or not the
 * form is saved.
 */
import { Component, inject, input, OnInit } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { NotificationPreferenceEnum } from '@core/api-model/person.enums';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { NotificationsActions } from '@core/notifications/store/notifications.actions';
import { ExperimentalMode } from '@core/services/experimental-mode';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { WebPushService } from '@shell/push/web-push.service';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ModalComponent } from '@ui/frame/modal/modal.component';
import { NotificationSettings } from '../account.models';

/** Asks how somebody wants to be notified. Closes with the settings, or with nothing. */
@Component({
  selector: 'ov-notifications-modal',
  imports: [
    IconComponent,
    IonButton,
    IonCheckbox,
    IonContent,
    IonFooter,
    ModalComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './notifications-modal.component.html',
  styleUrl: '../settings-dialog.scss',
})
export class NotificationsModalComponent implements OnInit {
  private readonly appCore = inject(AppCoreFacadeService);
  /**
   * Typed as `unknown`, so the compiler doesn't check what is passed. The annotation on `settings`
   * in `save` does that instead.
   */
  private readonly closeDialog = injectCloseDialog<unknown>();
  private readonly webPush = inject(WebPushService);

  readonly loggedInUser = input.required<AuthenticatedPerson>();

  /**
   * Both start as false because a required input can't be read yet while the component is being
   * constructed.
   */
  protected readonly notificationSettingsForm = inject(NonNullableFormBuilder).group({
    notificationSoundsEnabled: false,
    receiveAutomatedEmails: false,
  });

  /**
   * Worked out once, when the dialog is created. All three conditions have to hold, and app
   * settings that aren't there yet count as a no.
   */
  protected readonly isWebPushOffered =
    !!currentValue(this.appCore.getAppSettings())?.browser_notifications_enabled &&
    this.webPush.isAvailable() &&
    ExperimentalMode.isExperimentalModeOn();
  /**
   * Undefined until the stream has emitted, unless it does so on subscription.
   */
  protected readonly webPushSubscription = toSignal(this.webPush.subscription$);

  /**
   * Only `soundNotifications` ticks the sound box; any other preference leaves it empty, and
   * saving then writes `silentNotifications`. `setValue` throws if a control is left out, so a new
   * control needs its value here too.
   */
  ngOnInit(): void {
    const { in_app_notification_preference, receive_automated_emails } = this.loggedInUser();
    this.notificationSettingsForm.setValue({
      notificationSoundsEnabled:
        in_app_notification_preference === NotificationPreferenceEnum.soundNotifications,
      receiveAutomatedEmails: receive_automated_emails,
    });
  }

  protected requestWebPush(): void {
    this.appCore.dispatch(NotificationsActions.requestWebPushPermission());
  }

  protected save(): void {
    const { notificationSoundsEnabled, receiveAutomatedEmails } = this.notificationSettingsForm.getRawValue();
    const settings: NotificationSettings = {
      in_app_notification_preference: notificationSoundsEnabled
        ? NotificationPreferenceEnum.soundNotifications
        : NotificationPreferenceEnum.silentNotifications,
      receive_automated_emails: receiveAutomatedEmails,
    };
    this.closeDialog(settings);
  }
}
