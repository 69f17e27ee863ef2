/*
 * Offers the account settings as a list of rows and shows the MFA devices beside them. The
 * component does no work of its own: a chosen row gives its action to the facade, and the account
 * effects open the dialog or send the request. A new row therefore needs an entry in the list, its
 * translations and an effect that answers its action.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { Action } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { UserAccountActions } from '../store/user-account.actions';
import { UserAccountFacadeService } from '../store/user-account-facade.service';
import { UserMfaDevicesComponent } from '../user-mfa-devices/user-mfa-devices.component';

interface Setting {
  /** The key of the title; that of the text below it ends in `_SUBTEXT`, that of the button in `_BUTTON`. */
  text: string;
  icon: string;
  /**
   * Holds the action creator itself, not an action, so a new action is made for each click.
   */
  action: () => Action;
  isDangerous?: boolean;
}

/** What the platform may do with the signed-in person's data, and how their login is protected. */
@Component({
  selector: 'ov-user-account-page',
  imports: [
    ContentScrollbarDirective,
    IconComponent,
    IonButton,
    IonContent,
    PageComponent,
    TranslatePipe,
    UserMfaDevicesComponent,
  ],
  templateUrl: './user-account-page.component.html',
  styleUrls: ['../account-row.scss', './user-account-page.component.scss'],
})
export class UserAccountPageComponent {
  private readonly facade = inject(UserAccountFacadeService);

  /**
   * The texts follow from one key: `USER_PROFILE_DELETE_DATA` also needs
   * `USER_PROFILE_DELETE_DATA_SUBTEXT` and `USER_PROFILE_DELETE_DATA_BUTTON`. The deletion row
   * points to the prompt and not to `deleteUserData`, which would delete without asking.
   */
  protected readonly settings: Setting[] = [
    {
      text: 'USER_PROFILE_PRIVACY_SETTINGS',
      icon: 'admin_panel_settings',
      action: UserAccountActions.openPrivacySettings,
    },
    {
      text: 'USER_PROFILE_NOTIFICATION_SETTINGS',
      icon: 'edit_notifications',
      action: UserAccountActions.openNotificationSettings,
    },
    { text: 'USER_PROFILE_REQUEST_DATA', icon: 'description', action: UserAccountActions.requestUserData },
    {
      text: 'USER_PROFILE_DELETE_DATA',
      icon: 'delete',
      action: UserAccountActions.openUserDeletionPrompt,
      isDangerous: true,
    },
  ];

  protected start({ action }: Setting): void {
    this.facade.dispatch(action());
  }
}
