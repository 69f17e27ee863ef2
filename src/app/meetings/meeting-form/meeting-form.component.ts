/*
 * Drives one form that either requests a new meeting or amends an existing one. When the meeting
 * or the preselection changes, the effect fills the form from the kept entry or, without one, from
 * the unchanged state, and then looks up whoever is preselected. Edits pass through valueChanges,
 * which settles which fields are enabled and, once the form is dirty, stores the whole entry. The
 * chosen company and people live in signals beside the form group. submitForm checks, keeps and
 * sends, and a success action later resets the form.
 */
import {
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
  WritableSignal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { AbstractControl, NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, map, Observable, Subscription } from 'rxjs';
import { MinglaRoom } from '@content/networking/mingla.models';
import { focusElement } from '@core/focus/focus-trap';
import { ToastService } from '@core/notifications/toast.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { DraftsService } from '@core/store/drafts.service';
import { MeetingBookingConfig } from '@core/store/global-settings.models';
import { RunningWritesService } from '@core/store/running-writes.service';
import { Contact } from '@people/people.models';
import { FormControlErrorComponent } from '@ui/forms/form-control-error/form-control-error.component';
import { IconButtonComponent } from '@ui/frame/icon-button/icon-button.component';
import { GrowingTextAreaDirective } from '@ui/text-areas/growing-text-area.directive';
import { MeetingService } from '../meeting.service';
import { Meeting, MeetingCompany, MeetingLocationType } from '../meetings.models';
import { getOthers } from '../participants';
import { MeetingsCompanySelectComponent } from '../pickers/meetings-company-select.component';
import { MeetingsPaginatedPeopleSelectComponent } from '../pickers/meetings-paginated-people-select.component';
import { RECURRENCES } from '../recurrence';
import { MeetingBookingFacadeService } from '../store/meeting-booking-facade.service';
import { MeetingBookingActions } from '../store/meeting-booking.actions';
import { MeetingWrites } from '../store/meeting-writes';
import { formatRange, toDay, today } from '../time-grid/times-of-day';
import { FieldButtonComponent } from '../widgets/field-button.component';
import { InfoMessageComponent } from '../widgets/info-message.component';
import { MeetingBookingFormSectionComponent } from '../widgets/meeting-booking-form-section.component';
import { MeetingBookingRowComponent } from '../widgets/meeting-booking-row.component';
import {
  EMPTY_DRAFT,
  getMeetingEntry,
  MeetingDraft,
  MeetingEntry,
  toDraft,
  toPayload,
  VIDEO_CALL,
} from './meeting-draft';
import { MeetingFormService, Preselection, TimePickerDialogRequest } from './meeting-form.service';
import { getDefaultMeetingType, getMeetingLocationTypeOptions, showsCompanyLocation } from './place-rules';

const MESSAGE_LENGTH = 256;

const KIND_LABELS: Partial<Record<MeetingLocationType, string>> = {
  [MeetingLocationType.Physical]: 'MEETINGS_IN_PERSON_CHOICE',
  [MeetingLocationType.Virtual]: 'MEETINGS_VIRTUAL_CHOICE',
  [MeetingLocationType.Company]: 'MEETINGS_COMPANY_CHOICE',
};

/**
 * Runs inside a valueChanges handler, so it stays silent: an emitted event would call enableFields
 * again from within itself. Controls already in the wanted state are left alone.
 */
function setEnabled(control: AbstractControl, isEnabled: boolean): void {
  if (control.enabled !== isEnabled) control[isEnabled ? 'enable' : 'disable']({ emitEvent: false });
}

/** Asks attendees or an exhibitor for a meeting, or amends a meeting, an occurrence or a series. */
@Component({
  selector: 'ov-meeting-form',
  imports: [
    FieldButtonComponent,
    FormControlErrorComponent,
    GrowingTextAreaDirective,
    IconButtonComponent,
    InfoMessageComponent,
    IonButton,
    MeetingBookingFormSectionComponent,
    MeetingBookingRowComponent,
    MeetingsCompanySelectComponent,
    MeetingsPaginatedPeopleSelectComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './meeting-form.component.html',
  styleUrl: './meeting-form.component.scss',
})
export class MeetingFormComponent {
  private readonly drafts = inject(DraftsService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly facade = inject(MeetingBookingFacadeService);
  private readonly formService = inject(MeetingFormService);
  private readonly meetings = inject(MeetingService);
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  readonly existingMeeting = input<Meeting>();
  readonly preselection = input<Preselection>();
  readonly myUserId = input.required<number>();
  readonly meetingConfig = input.required<MeetingBookingConfig>();
  readonly quorraSessions = input<MinglaRoom[]>([]);
  readonly goToMyMeetings = output<void>();
  readonly meetingSaved = output<void>();

  private readonly peopleSelect = viewChild(MeetingsPaginatedPeopleSelectComponent);

  protected readonly subjectLength = 128;
  protected readonly videoCall = VIDEO_CALL;
  protected readonly kindLabels = KIND_LABELS;
  protected readonly recurrenceOptions = RECURRENCES;

  protected readonly form = inject(NonNullableFormBuilder).group({
    ...EMPTY_DRAFT,
    invite_message: ['', Validators.maxLength(MESSAGE_LENGTH)],
  });
  /**
   * The raw value includes disabled controls, which form.value omits, so a date stays readable
   * while its field is locked. valueChanges emits nothing on subscription, hence the initial
   * value.
   */
  protected readonly draft = toSignal(this.form.valueChanges.pipe(map(() => this.form.getRawValue())), {
    initialValue: EMPTY_DRAFT,
  });

  protected readonly isCompanyForm = signal(false);
  protected readonly selectedCompany = signal<MeetingCompany | undefined>(undefined);
  protected readonly selectedPeople = signal<Contact[]>([]);
  /**
   * Set while a lookup runs, to what it is for. Neither selectTime nor submitForm goes ahead in
   * the meantime.
   */
  protected readonly waitsFor = signal<'preselection' | 'time' | undefined>(undefined);
  protected readonly locations = toSignal(this.facade.getAvailableLocations(), { requireSync: true });

  private readonly bookable = toSignal(this.facade.getBookableDates());
  private readonly appSettings = toSignal(inject(AppCoreFacadeService).getAppSettings());

  protected readonly isSending = computed(() => this.writes.isRunning(MeetingWrites.form));
  protected readonly kinds = computed(() =>
    getMeetingLocationTypeOptions(this.meetingConfig(), this.isCompanyForm()),
  );
  protected readonly showsCompanyLocation = computed(() =>
    showsCompanyLocation(this.meetingConfig(), this.isCompanyForm()),
  );
  protected readonly dateLimits = computed(() => {
    const { start, end } = this.bookable() ?? { start: '', end: '' };
    // Days are year-first strings, so sorting puts the later one second: today 2041-07-01 and a
    // start of 2041-07-10 give 2041-07-10 as the first day. A booking period that began earlier
    // gives today.
    return { first: [today(), toDay(start)].sort()[1], last: toDay(end) };
  });

  protected readonly timeText = computed(() => {
    const { time } = this.draft();
    return time ? formatRange(time) : '';
  });

  protected readonly rooms = computed(() =>
    this.appSettings()?.zivododi_enabled && this.meetingConfig().quorra_sessions_allowed
      ? this.quorraSessions()
      : [],
  );

  protected readonly formHeading = computed(() => {
    const meeting = this.existingMeeting();
    if (!meeting) return 'MEETINGS_CREATE_MEETING';
    // Tested before is_recurring, so a meeting with a parent is named an occurrence even if it is
    // also marked as recurring.
    if (meeting.recurrence_parent_id) return 'MEETINGS_EDIT_MEETING_OCCURRENCE';
    return meeting.is_recurring ? 'MEETINGS_EDIT_MEETING_SERIES' : 'MEETINGS_EDIT_MEETING';
  });

  private readonly isForExhibitorsOnly = computed(() => {
    const { delegate_to_delegate, delegate_to_exhibitor } = this.meetingConfig();
    return delegate_to_exhibitor && !delegate_to_delegate;
  });

  /** The lookup that the form waits for; only the latest counts. */
  private lookup = Subscription.EMPTY;

  constructor() {
    // The preselection and the getter kept, which reads existingMeeting, are read outside
    // untracked, so a change of either input starts a refill. The entry's content is read inside:
    // keep() writes it on each edit, and tracking it would refill the form while someone types.
    effect(() => {
      const kept = this.kept;
      const preselection = this.preselection();
      untracked(() => {
        this.fill(kept() ?? this.getUnchanged());
        // fill() leaves the form pristine, but a restored entry is still unsaved, and the success
        // handler passes over pristine forms.
        if (kept()) this.form.markAsDirty();
        if (preselection) this.preselect(preselection);
      });
    });
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      this.enableFields();
      // fill() resets the form, and a reset emits with the form already pristine, so filling
      // stores nothing.
      if (this.form.dirty) this.keep();
    });

    // keep() stores an entry on each change to a dirty form, and reset() clears the entry and the
    // dirty state together. A dirty form without an entry is thus one whose entry was removed from
    // outside this component, and that is the form to finish with.
    this.facade
      .actionOfType(MeetingBookingActions.createMeetingSuccess, MeetingBookingActions.updateMeetingSuccess)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        // The form may have gone on to another meeting.
        if (this.form.pristine || this.kept()) return;
        this.reset();
        this.meetingSaved.emit();
      });
    inject(DestroyRef).onDestroy(() => this.lookup.unsubscribe());
  }

  protected toggleMeetingType(): void {
    this.reset(!this.isCompanyForm());
  }

  protected updateSelectedCompany(company: MeetingCompany | undefined): void {
    this.selectedCompany.set(company);
    this.updateSelectedPeople([]);
    if (!company) this.form.patchValue({ suggested_meeting_place: '' });
  }

  /** Other people are free at other times. A meeting that is amended keeps its own. */
  protected updateSelectedPeople(people: Contact[]): void {
    // Ends a running time picker or preselection, whose answer would be for the former people.
    // When preselect calls this from its own callback, the rest of that callback still runs.
    this.lookup.unsubscribe();
    this.selectedPeople.set(people);
    // The empty patch for an existing meeting changes no value but still emits, and that makes
    // enableFields lock or unlock the date for the new choice of people.
    this.form.patchValue(this.existingMeeting() ? {} : { date: '', time: null });
  }

  protected selectTime(): void {
    if (this.selectedPeople().length === 0) return this.toasts.error('MEETING_ERROR_NO_PERSON_SELECTED');
    if (this.waitsFor()) return;
    const picked$ = this.formService.openTimePickerDialog(
      this.getDayRequest(),
      this.draft().time ?? undefined,
    );
    this.waitFor('time', picked$, (time) => time && this.enter({ time }));
  }

  /** For what is chosen without typing. */
  protected enter(fields: Partial<MeetingDraft>): void {
    // Setting values from code doesn't make a form dirty. Marked first, the form is dirty by the
    // time patchValue emits, so the choice is kept.
    this.form.markAsDirty();
    this.form.patchValue(fields);
  }

  protected cancel(): void {
    this.goToMyMeetings.emit();
    // Also discards the kept entry, so the next visit begins from the unchanged meeting or an
    // empty request.
    this.reset();
  }

  protected submitForm(): void {
    if (this.isSending() || this.waitsFor()) return;
    const { date, time } = this.draft();
    const fault = this.findFault();
    if (fault) {
      this.toasts.error(fault.message);
      const field = this.host.querySelector<HTMLElement>(fault.field)!;
      focusElement(field);
      // The message lies over the top of the page.
      return field.scrollIntoView({ block: 'center' });
    }

    // form.value leaves out disabled controls, so a repeat pattern that enableFields locked, as
    // for an occurrence of a series, isn't passed on. findFault has already ruled out a missing
    // time.
    const meeting = toPayload({ ...this.form.value, date, time: time! }, this.selectedCompany()?.id);
    const invitees = this.selectedPeople().map(({ id }) => id);
    const existing = this.existingMeeting();
    // A meeting submitted without edits may still be pristine and have no entry, and the success
    // handler would then pass it over.
    this.form.markAsDirty();
    this.keep();
    this.peopleSelect()?.closeResults();
    if (existing) {
      const former = getOthers(existing, this.myUserId());
      // Order doesn't matter: former 4 and 9 against chosen 9 and 4 count as the same, and
      // undefined is passed for the invitees. With 9 alone the lengths differ, and the full new
      // list goes along.
      const areSame = former.length === invitees.length && former.every(({ id }) => invitees.includes(id));
      this.meetings.updateMeeting(existing, meeting, areSame ? undefined : invitees);
    } else {
      this.facade.dispatch(MeetingBookingActions.createMeeting({ meeting, invitees }));
    }
  }

  /** A translation key, and the selector of what mends it. */
  private findFault(): { message: string; field: string } | undefined {
    // Only the first fault is reported. People come first because the date stays locked without
    // them, so pointing at the time would lead to a disabled field.
    const { date, time, last_spawn_date, invite_message } = this.draft();
    if (this.selectedPeople().length === 0) {
      const message = this.existingMeeting() ? 'MEETING_ERROR_NO_PERSON_UPDATE' : 'MEETING_ERROR_NO_PERSON';
      return { message, field: '#meeting-invitees > :last-child [cdkFocusInitial]' };
    }
    if (!time || !this.hasBookableDate()) {
      const field = this.hasBookableDate() ? 'ov-field-button button' : '#meeting-date';
      return { message: 'MEETING_ERROR_NO_TIME', field };
    }
    // A disabled end date is left out of the payload, so it can't block sending. An end on the day
    // of the meeting itself passes.
    if (last_spawn_date && last_spawn_date < date && this.form.controls.last_spawn_date.enabled) {
      return { message: 'MEETING_ERROR_REPEAT_UNTIL', field: '#meeting-until' };
    }
    if (invite_message.length > MESSAGE_LENGTH) {
      return { message: 'MEETING_ERROR_MAX_MESSAGE', field: 'textarea' };
    }
    return this.hasPlace() ? undefined : { message: 'MEETING_ERROR_NO_LOCATION', field: '#meeting-place' };
  }

  private hasPlace(): boolean {
    const { meeting_type, virtual_meeting_place: place, location_id, suggested_meeting_place } = this.draft();
    if (meeting_type === MeetingLocationType.Virtual) {
      // A room chosen earlier counts only while rooms() still lists it.
      return place === VIDEO_CALL || this.rooms().some(({ id }) => id === place);
    }
    return this.isCompanyForm() || !!location_id || !!suggested_meeting_place.trim();
  }

  /** A series may stay on the day on which it began. */
  private hasBookableDate(): boolean {
    const { date } = this.draft();
    const { first, last } = this.dateLimits();
    // Without a last day the bound becomes the date itself, so there is no upper limit.
    const isInRange = date >= first && date <= (last || date);
    return !!date && (isInRange || date === toDay(this.existingMeeting()?.start ?? ''));
  }

  private getDayRequest(): TimePickerDialogRequest {
    return {
      date: this.draft().date,
      people: this.selectedPeople(),
      config: this.meetingConfig(),
      bookable: this.bookable(),
      amended: this.existingMeeting(),
    };
  }

  private enableFields(): void {
    const { date, recurrence_pattern: pattern, last_spawn_date: until } = this.form.controls;
    // Fields unlock in a chain: people, then date, then repeat pattern, then its end. An
    // occurrence of a series can't repeat in its own right.
    const canRepeat = !!date.value && !this.existingMeeting()?.recurrence_parent_id;
    setEnabled(date, this.selectedPeople().length > 0);
    setEnabled(pattern, canRepeat);
    setEnabled(until, canRepeat && !!pattern.value);
    // Unlike setEnabled, this reset does emit, which brings draft up to date and runs enableFields
    // a second time.
    if (!pattern.value && until.value) until.reset();
  }

  /** What is entered for this meeting and the server doesn't have yet. Reads signals. */
  private get kept(): WritableSignal<MeetingEntry | undefined> {
    return getMeetingEntry(this.drafts, this.existingMeeting()?.id);
  }

  private keep(): void {
    this.kept.set({
      isCompanyForm: this.isCompanyForm(),
      company: this.selectedCompany(),
      people: this.selectedPeople(),
      fields: this.form.getRawValue(),
    });
  }

  private reset(isCompanyForm?: boolean): void {
    this.kept.set(undefined);
    this.fill(this.getUnchanged(isCompanyForm));
  }

  private fill({ isCompanyForm, company, people, fields }: MeetingEntry): void {
    this.lookup.unsubscribe();
    this.peopleSelect()?.closeResults();
    // The signals are set before the form, because form.reset emits and enableFields then reads
    // selectedPeople to lock or unlock the date.
    this.isCompanyForm.set(isCompanyForm);
    this.selectedCompany.set(company);
    this.selectedPeople.set(people);
    this.form.reset(fields);
  }

  /**
   * The argument matters only for a new meeting; an existing one takes its kind from whether it
   * has a company.
   */
  private getUnchanged(isCompanyForm = this.isForExhibitorsOnly()): MeetingEntry {
    const meeting = this.existingMeeting();
    if (!meeting) {
      const meeting_type = getDefaultMeetingType(this.meetingConfig(), isCompanyForm);
      return { isCompanyForm, company: undefined, people: [], fields: { ...EMPTY_DRAFT, meeting_type } };
    }
    return {
      isCompanyForm: !!meeting.company,
      company: meeting.company ?? undefined,
      people: getOthers(meeting, this.myUserId()),
      fields: toDraft(meeting, this.locations()),
    };
  }

  /** A request that was begun goes on with whom the link names. */
  private preselect(preselection: Preselection): void {
    this.waitFor('preselection', this.formService.getPreselected(preselection), ({ person, company }) => {
      const isForCompany = !!company || this.isForExhibitorsOnly();
      // A person without a company can't be met on a company form. If the event is for exhibitors
      // only and the link names just person 12, there is neither a company nor someone who can be
      // met, and the form stays as it was. The signed-in person is ruled out too.
      const canBeMet = person && person.id !== this.myUserId() && (company || !isForCompany);
      if (!company && !canBeMet) return;
      // A draft that is already for this company, or already for attendees, keeps its people, time
      // and text. A different target clears the people and picks the default kind of place.
      if (this.isCompanyForm() !== isForCompany || this.selectedCompany()?.id !== company?.id) {
        this.isCompanyForm.set(isForCompany);
        this.selectedCompany.set(company);
        this.updateSelectedPeople([]);
        this.form.patchValue({ meeting_type: getDefaultMeetingType(this.meetingConfig(), isForCompany) });
      }
      const isChosen = this.selectedPeople().some(({ id }) => id === person?.id);
      // Selecting the same person again would clear a time already chosen for them. Nothing here
      // marks the form dirty, so a preselection by itself isn't kept.
      if (canBeMet && !isChosen) this.updateSelectedPeople([person]);
    });
  }

  private waitFor<T>(what: 'preselection' | 'time', answer$: Observable<T>, use: (answer: T) => void): void {
    // A lookup still running has to be ended before this point, as fill() does and the check in
    // selectTime ensures. Its finalize would otherwise clear the mark that is set here.
    this.waitsFor.set(what);
    // finalize runs on completion, failure and unsubscribing alike, so the mark is lifted however
    // the lookup ends.
    this.lookup = answer$.pipe(finalize(() => this.waitsFor.set(undefined))).subscribe(use);
  }
}
