/*
 * Connects a form control that holds a picture's address with the upload of a new one. An upload
 * passes through showUpload and then either useImage or showError; the two signals uploading and
 * error record where it stands. The control is written only when an address has arrived or the
 * picture is removed, so a failed upload leaves the old value.
 */
import { Component, inject, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { startWith, Subject, switchMap } from 'rxjs';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { UploadImageComponent } from '../upload-image/upload-image.component';

/** The field of a form that holds a picture. */
@Component({
  selector: 'ov-image-upload-picker',
  imports: [IconComponent, IonButton, IonSpinner, TranslatePipe, UploadImageComponent],
  templateUrl: './image-upload-picker.component.html',
  styleUrl: './image-upload-picker.component.scss',
})
export class ImageUploadPickerComponent {
  private readonly announcer = inject(TranslatedLiveAnnouncerService);

  /** Holds the picture's address, or an empty text. */
  readonly control = input.required<FormControl<string | null>>();
  readonly appName = input.required<string>();
  /** What the picture is, as it is shown. */
  readonly label = input.required<string>();
  readonly showCropper = input(false);
  readonly cropWidth = input(1200);
  readonly maxFileSizeMegaBytes = input<number>();
  readonly isCircular = input(false);

  /** A form that is saved meanwhile lacks the picture. */
  readonly uploading = signal(false);
  protected readonly error = signal(false);
  protected readonly trigger = new Subject<void>();

  /**
   * Follows the control's value, and a new control if the input changes. valueChanges doesn't tell
   * the present value, hence startWith; without it a picture that is already stored wouldn't show
   * until the next change.
   */
  protected readonly image = toSignal(
    toObservable(this.control).pipe(
      switchMap((control) => control.valueChanges.pipe(startWith(control.value))),
    ),
  );

  protected showUpload(): void {
    // A new attempt clears the message of the last one.
    this.error.set(false);
    this.uploading.set(true);
  }

  protected showError(): void {
    this.uploading.set(false);
    this.error.set(true);
  }

  protected useImage(url: string): void {
    // The address is in the control before uploading ends, so whoever waits for that finds the new
    // value.
    this.setImage(url);
    this.uploading.set(false);
  }

  protected removeImage(): void {
    this.setImage('');
    void this.announcer.announce('DIALOG_SUCCESS_MESSAGE');
  }

  private setImage(url: string): void {
    // Setting a value from code doesn't mark a control as changed, so it is done here. It comes
    // first so that listeners to valueChanges already find the control dirty.
    this.control().markAsDirty();
    this.control().setValue(url);
  }
}
