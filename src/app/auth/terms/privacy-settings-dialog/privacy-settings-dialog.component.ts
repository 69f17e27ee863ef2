/*
 * Edits five privacy switches in one form and hands their values to whoever opened the dialog. The
 * inputs decide both the starting values and which switches the current app has a use for. Nothing
 * is stored here: the result goes back through the close function, and TosDialogService maps it to
 * the fields of a person.
 */
import { Component, computed, inject, input, OnInit } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { AppSettings } from '@core/store/app-settings.models';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { ModalComponent } from '@ui/frame/modal/modal.component';
import { PrivacySettings } from '../terms.models';

/** Asks what others may see of somebody and how they may reach them. Closes with all settings. */
@Component({
  selector: 'ov-privacy-settings-dialog',
  imports: [
    ContentScrollbarDirective,
    IonButton,
    IonCheckbox,
    IonContent,
    IonFooter,
    ModalComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './privacy-settings-dialog.component.html',
  styleUrl: '../../account/settings-dialog.scss',
})
export class PrivacySettingsDialogComponent implements OnInit {
  private readonly closeDialog = injectCloseDialog<unknown>();

  readonly app = input.required<AppSettings>();
  /**
   * Read for the starting values when useDefaults is false, and for the right to book meetings in
   * either case.
   */
  readonly loggedInUser = input.required<AuthenticatedPerson>();
  /** Starts with everything switched on instead of the person's own settings. */
  readonly useDefaults = input(true);

  /**
   * The control names must match the keys of PrivacySettings, since the closing value is passed on
   * as that type. Non-nullable controls keep the values boolean even after a reset.
   */
  protected readonly form = inject(NonNullableFormBuilder).group<PrivacySettings>({
    profileVisible: true,
    chatEnabled: true,
    acceptsVideoCalls: true,
    meetingBookingEnabled: true,
    businessCardsEnabled: true,
  });

  /** Only what the app has is asked about. */
  protected readonly settings = computed(
    (): { name: keyof PrivacySettings; text: string; isShown: boolean }[] => {
      // Both inputs are signals, so the rows are worked out again when either changes. For meeting
      // booking one source is enough: with mbookings_enabled false and meeting_booking_allowed
      // true, isShown is true.
      const app = this.app();
      return [
        { name: 'profileVisible', text: 'PROFILE_VISIBLE', isShown: true },
        { name: 'chatEnabled', text: 'CHAT', isShown: app.can_chat },
        {
          name: 'acceptsVideoCalls',
          text: 'AVAILABLE_FOR_VIDEO_MEETINGS',
          isShown: app.enable_delegate_video_calls,
        },
        {
          name: 'meetingBookingEnabled',
          text: 'MEETING_BOOKING',
          isShown: app.mbookings_enabled || this.loggedInUser().meeting_booking_allowed,
        },
        { name: 'businessCardsEnabled', text: 'BUSINESS_CARDS', isShown: app.business_cards_enabled },
      ];
    },
  );

  ngOnInit(): void {
    // Required inputs can't be read in the constructor, so the person's values are filled in here.
    // With defaults the form keeps the true values it was built with.
    if (this.useDefaults()) return;
    const person = this.loggedInUser();
    // setValue throws when a control is left out, so a new setting has to be added here as well.
    this.form.setValue({
      profileVisible: person.show_in_people_modules,
      chatEnabled: person.chat_enabled,
      acceptsVideoCalls: person.accepts_video_calls,
      meetingBookingEnabled: person.meeting_booking_enabled,
      businessCardsEnabled: person.business_cards_enabled,
    });
  }

  protected save(): void {
    // The raw value covers all five controls, including those whose row has isShown false.
    this.closeDialog(this.form.getRawValue());
  }
}
