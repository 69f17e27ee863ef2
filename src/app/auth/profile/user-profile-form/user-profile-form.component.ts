import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  input,
  OnChanges,
  OnDestroy,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { Actions, ofType } from '@ngrx/effects';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, distinctUntilChanged, EMPTY, map, switchMap, throttleTime } from 'rxjs';
import { AuthenticatedPerson } from '@auth/auth.models';
import { AuthInterceptorActions } from '@auth/store/authentication.actions';
import { SocialInfo } from '@core/api-model/social-info';
import { AppSettings } from '@core/store/app-settings.models';
import { PeopleApiService } from '@people/people-api.service';
import { PeopleVisibility, PersonTag } from '@people/people.models';
import { TagListComponent } from '@ui/tags/tag-list/tag-list.component';
import { ImageUploadPickerComponent } from '@ui/upload/image-upload-picker/image-upload-picker.component';
import { ChiplistOption } from '../form-input-chiplist/chiplist-option';
import { FormInputChiplistComponent } from '../form-input-chiplist/form-input-chiplist.component';
import { ProfileDraftService } from '../profile-draft.service';
import { ProfileFieldComponent } from '../profile-field/profile-field.component';
import { UserProfileProgressComponent } from '../user-profile-progress/user-profile-progress.component';
import { UserProfileProgressService } from '../user-profile-progress.service';
import { CustomFieldEntry, ProfileUpdate } from '../user-profile.models';
import {
  createProfileForm,
  getChanges,
  hasNewTexts,
  ProfileForm,
  ProfileFormValue,
  showNewerValues,
  SocialMediaSites,
  toFormValue,
  toPerson,
  toProfileUpdate,
} from './profile-form';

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
export class UserProfileFormComponent implements OnChanges, OnDestroy {
  private readonly destroyRef = inject(DestroyRef);
  private readonly drafts = inject(ProfileDraftService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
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
  /** Those that the form was built for. */
  protected fieldEntries: CustomFieldEntry[] = [];
  private readonly value = signal<ProfileFormValue | undefined>(undefined);
  /** What the server has, and what it will have after the save that is going on. */
  private saved!: ProfileFormValue;
  private sent!: ProfileFormValue;

  protected readonly progress = computed(() => {
    const value = this.value();
    return value
      ? this.progressService.getProfileProgress(toPerson(this.person(), value), this.peopleVisibility())
      : undefined;
  });

  /** Nothing until the tags are known. */
  protected readonly tagOptions = toSignal(
    toObservable(this.app).pipe(
      map(({ url_name }) => url_name),
      distinctUntilChanged(),
      switchMap((appName) => this.peopleApi.getPeopleTags(appName).pipe(catchError(() => EMPTY))),
      map((tags) => tags.filter(({ is_private }) => !is_private).map(toOption)),
    ),
  );
  protected readonly assignedTagIds = computed(() => this.person().tags.map(({ id }) => id));

  constructor() {
    inject(Actions)
      .pipe(ofType(AuthInterceptorActions.refreshTokenFailure), takeUntilDestroyed())
      .subscribe(() => this.keepDraft(this.getEntered()));
  }

  ngOnChanges(): void {
    const newer = toFormValue(this.person(), this.customFields(), this.socialInfo());
    if (!this.form) {
      this.build(newer);
      return;
    }
    // The values of a save arrive one after the other.
    if (this.isBusy()) return;
    showNewerValues(this.form, this.hasSaveFailed() ? this.saved : this.sent, newer);
    this.saved = this.sent = newer;
  }

  ngOnDestroy(): void {
    if (this.submitting()) this.keepDraft(this.sent);
  }

  hasUnsavedTexts(): boolean {
    return hasNewTexts(this.form, this.submitting() ? this.sent : this.saved);
  }

  /** A picture that is still going up would be missing from what is saved. */
  protected isBusy(): boolean {
    return this.submitting() || !!this.picture()?.uploading();
  }

  protected onSubmit(): void {
    if (this.isBusy()) return;
    if (this.form.invalid) {
      this.focusFirstError();
      return;
    }
    this.sent = this.getEntered();
    this.submitForm.emit(toProfileUpdate(this.form, this.person(), this.customFields(), this.socialInfo()));
  }

  private build(value: ProfileFormValue): void {
    this.fieldEntries = this.customFields();
    this.form = createProfileForm(value, this.fieldEntries);
    const draft = this.drafts.take(this.app().url_name, this.person().id);
    for (const [path, entry] of Object.entries(draft)) this.form.get(path)?.setValue(entry);
    this.value.set(this.getEntered());
    this.saved = value;
    // Who comes back while a save is still going on finds in the draft what is being saved.
    this.sent = this.submitting() ? this.getEntered() : value;
    this.form.valueChanges
      .pipe(
        throttleTime(PROGRESS_INTERVAL, undefined, { leading: true, trailing: true }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.value.set(this.getEntered()));
  }

  private getEntered(): ProfileFormValue {
    return this.form.getRawValue() as ProfileFormValue;
  }

  private keepDraft(entered: ProfileFormValue): void {
    this.drafts.keep(this.app().url_name, this.person().id, getChanges(entered, this.saved));
  }

  private focusFirstError(): void {
    afterNextRender(() => this.host.querySelector<HTMLElement>('[aria-invalid="true"]')?.focus(), {
      injector: this.injector,
    });
  }
}

function toOption({ id, text, background_colour, text_colour }: PersonTag): ChiplistOption {
  return {
    label: text,
    value: id,
    icon: { icon: 'label', background: background_colour, color: text_colour, outlined: true },
  };
}
