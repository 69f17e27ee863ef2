/*
 * Joins three sources into one reactive form: the person, custom fields and social links from the
 * server, the draft kept in the `DraftsService`, and what is typed. The first `ngOnChanges` builds
 * the form from the inputs and lays a draft over it; later ones refresh just the controls that are
 * still pristine. The dirty flags therefore decide what may be overwritten, what is written to the
 * draft and whether the form counts as unsaved. Typing feeds the draft at once and the progress
 * display at a slower pace. `onSubmit` emits an update for the parent to save, whose outcome comes
 * back through the inputs `submitting` and `hasSaveFailed`.
 */
import {
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnChanges,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { AbstractControl, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, map, switchMap, throttleTime } from 'rxjs';
import { PersonTag } from '@core/api-model/person-tag';
import { SocialInfo } from '@core/api-model/social-info';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { AppSettings } from '@core/store/app-settings.models';
import { DraftsService } from '@core/store/drafts.service';
import { PeopleApiService } from '@people/people-api.service';
import { PeopleVisibility } from '@people/people.models';
import { focusWrongField } from '@ui/forms/focus-wrong-field';
import { TagListComponent } from '@ui/tags/tag-list/tag-list.component';
import { ImageUploadPickerComponent } from '@ui/upload/image-upload-picker/image-upload-picker.component';
import { ChiplistOption } from '../form-input-chiplist/chiplist-option';
import { FormInputChiplistComponent } from '../form-input-chiplist/form-input-chiplist.component';
import { getProfileDraft } from '../profile-draft';
import { ProfileFieldComponent } from '../profile-field/profile-field.component';
import { UserProfileProgressService } from '../user-profile-progress.service';
import { UserProfileProgressComponent } from '../user-profile-progress/user-profile-progress.component';
import { CustomFieldEntry, ProfileUpdate } from '../user-profile.models';
import {
  createProfileForm,
  ProfileForm,
  ProfileFormValue,
  SocialMediaSites,
  toFormValue,
  toPerson,
  toProfileUpdate,
} from './profile-form';

/**
 * In milliseconds. With changes at 0, 100 and 200 the progress is worked out at 0 and again at
 * 350, with what is entered by then.
 */
const PROGRESS_INTERVAL = 350;

/** Edits the signed-in person's profile. What somebody has changed in it stays until it has been saved. */
@Component({
  selector: 'ov-user-profile-form',
  imports: [
    FormInputChiplistComponent,
    ImageUploadPickerComponent,
    IonButton,
    IonCheckbox,
    ProfileFieldComponent,
    ReactiveFormsModule,
    TagListComponent,
    TranslatePipe,
    UserProfileProgressComponent,
  ],
  templateUrl: './user-profile-form.component.html',
  styleUrl: './user-profile-form.component.scss',
})
export class UserProfileFormComponent implements OnChanges {
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly peopleApi = inject(PeopleApiService);
  private readonly progressService = inject(UserProfileProgressService);

  readonly person = input.required<AuthenticatedPerson>();
  readonly customFields = input.required<CustomFieldEntry[]>();
  readonly socialInfo = input.required<SocialInfo[]>();
  readonly peopleVisibility = input<PeopleVisibility>();
  readonly submitting = input(false);
  /** Whether the last save failed, at least in part. */
  readonly hasSaveFailed = input(false);
  readonly app = input.required<AppSettings>();

  readonly submitForm = output<ProfileUpdate>();

  private readonly picture = viewChild(ImageUploadPickerComponent);

  protected readonly socialMediaSites = SocialMediaSites;
  /** By the types of custom fields. There is no input for others. */
  protected readonly inputTypes: Record<string, string> = { text: 'text', url: 'url', paragraph: 'text' };

  protected form!: ProfileForm;
  /** As they were when the form was built, which has a control for each. */
  protected fieldEntries: CustomFieldEntry[] = [];
  /** What is entered, for the progress: a moment behind while somebody types. */
  private readonly value = signal<ProfileFormValue | undefined>(undefined);
  private readonly draft = getProfileDraft(inject(DraftsService));

  /**
   * Counts what is entered, not what is saved, and follows a change of the visibility too. It
   * stays undefined until `build` has set `value`.
   */
  protected readonly progress = computed(() => {
    const value = this.value();
    return value && this.progressService.getProfileProgress(toPerson(value), this.peopleVisibility());
  });

  /** Nothing until the tags are known. */
  protected readonly tagOptions = toSignal(
    toObservable(computed(() => this.app().url_name)).pipe(
      switchMap((appName) => this.peopleApi.getPeopleTags(appName).pipe(catchError(() => EMPTY))),
      map((tags) => tags.filter(({ is_private }) => !is_private).map(toOption)),
    ),
  );
  /**
   * Comes from the person on the server, not from the form, so it doesn't follow what is being
   * picked.
   */
  protected readonly assignedTagIds = computed(() => this.person().tags.map(({ id }) => id));

  /** What comes from the server fills the form, but never replaces what somebody has changed in it. */
  ngOnChanges(): void {
    // The inputs are required ones and can't be read before they are bound, which is why the form
    // is built here and not in a field initialiser or the constructor.
    const value = toFormValue(this.person(), this.customFields(), this.socialInfo());
    if (!this.form) return this.build(value);
    // `onSubmit` has marked everything as pristine. After a failed save this has to be undone
    // before the loop below, or the stored values would replace what couldn't be saved.
    if (this.hasSaveFailed()) this.form.markAllAsDirty();
    if (!this.isBusy()) {
      // While a save or an upload runs this is skipped, since the inputs may still hold the old
      // values. `reset` leaves a control pristine, so the next change of the inputs can fill it
      // again.
      for (const [name, control] of Object.entries<AbstractControl>(this.form.controls))
        if (control.pristine) control.reset(value[name as keyof ProfileFormValue]);
    }
    // Also what was typed while the rest was being saved.
    if (this.form.dirty) this.draft.value.set(this.getEntered());
  }

  /**
   * True after an edit, a restored draft or a failed save. `onSubmit` takes it back as soon as the
   * update is emitted, without waiting for the answer.
   */
  isUnsaved(): boolean {
    return this.form.dirty;
  }

  /**
   * Empties the draft but not the controls. A form that is still dirty writes its draft again with
   * the next change, so this is for a form that is about to go.
   */
  discard(): void {
    this.draft.value.set(undefined);
  }

  /** A picture that is still going up would be missing from what is saved. */
  protected isBusy(): boolean {
    return this.submitting() || !!this.picture()?.uploading();
  }

  protected onSubmit(): void {
    if (this.isBusy()) return;
    if (this.form.invalid) return focusWrongField(this.host);
    // The update is put together before the form is marked as pristine, as it is to hold what has
    // been changed and the dirty flags are the record of that. What is typed from here on makes
    // its control dirty again and so survives the next refresh.
    this.submitForm.emit(toProfileUpdate(this.form, this.person(), this.customFields(), this.socialInfo()));
    this.form.markAsPristine();
  }

  private build(value: ProfileFormValue): void {
    // Kept as they are now, because controls are created just once. Entries that arrive later in
    // `customFields` get no control.
    this.fieldEntries = this.customFields();
    this.form = createProfileForm(value, this.fieldEntries);
    const draft = this.draft.value();
    // Happens before the subscriptions below, so restoring a draft doesn't write it back.
    // `patchValue` skips entries that have no control, such as those of a custom field that is
    // gone.
    if (draft) this.form.patchValue(draft);
    // The draft doesn't say which of its values were changed, so all count as changed and the
    // server's can't replace them. During a save they stay pristine: they are on their way, and
    // the saved values may fill the form afterwards.
    if (draft && !this.submitting()) this.form.markAllAsDirty();
    this.value.set(this.getEntered());
    this.form.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => {
      // `reset` in `ngOnChanges` sets off `valueChanges` as well. Without this check values from
      // the server would be stored as a draft although nobody has edited anything.
      if (this.form.dirty) this.draft.value.set(this.getEntered());
    });
    this.form.valueChanges
      .pipe(
        throttleTime(PROGRESS_INTERVAL, undefined, { leading: true, trailing: true }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.value.set(this.getEntered()));
  }

  private getEntered(): ProfileFormValue {
    // Unlike `value`, `getRawValue` includes disabled controls, so the draft and the progress
    // don't lose them.
    return this.form.getRawValue() as ProfileFormValue;
  }
}

function toOption({ id, text, background_colour, text_colour }: PersonTag): ChiplistOption {
  return {
    label: text,
    value: id,
    icon: { icon: 'label', background: background_colour, color: text_colour, outlined: true },
  };
}
