/*
 * Shows one meeting against a clock that ticks every second, and saves the viewer's own notes and
 * tags on it. An edit goes into the local copy and at once into a draft kept outside the
 * component; a save then sends that draft after a pause, when the page's visibility changes, when
 * another meeting is shown or when the view is destroyed. The draft's signal is the pivot: a
 * change of it resets the local copy and triggers the saving of what was left behind. Requests run
 * through MeetingService and the store.
 */
import { Component, computed, effect, inject, input, linkedSignal, output, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { interval, map } from 'rxjs';
import { DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconButtonComponent } from '@ui/frame/icon-button/icon-button.component';
import { GrowingTextAreaDirective } from '@ui/text-areas/growing-text-area.directive';
import { MeetingService } from '../meeting.service';
import { Meeting, MeetingCategory, MeetingStatus, UserMeetingPayload } from '../meetings.models';
import { getOthers } from '../participants';
import { isRecurring } from '../recurrence';
import { MeetingBookingFacadeService } from '../store/meeting-booking-facade.service';
import { MeetingBookingActions } from '../store/meeting-booking.actions';
import { MeetingWrites } from '../store/meeting-writes';
import { MeetingAvatarGroupComponent } from '../widgets/avatar-group/meeting-avatar-group.component';
import { CompanyIconComponent } from '../widgets/company-icon.component';
import { FixedTimezoneTooltipComponent } from '../widgets/fixed-timezone-tooltip.component';
import { MeetingBookingFormSectionComponent } from '../widgets/meeting-booking-form-section.component';
import { MeetingBookingRowComponent } from '../widgets/meeting-booking-row.component';
import { EllipsisPipe, MeetingRecurrencePipe, MeetingTimesPipe } from '../widgets/meeting.pipes';
import { MeetingDetailService } from './meeting-detail.service';
import { MeetingTagPickerComponent } from './meeting-tag-picker.component';
import { getNotesDraft } from './notes-draft';

/**
 * Milliseconds without a further change before a save.
 */
const SAVE_DELAY = 1000;

/**
 * Brings a meeting into the shape that is edited and sent: missing notes become an empty string,
 * tags are reduced to their ids.
 */
const getOwn = ({ notes, tags }: Meeting): UserMeetingPayload => ({
  notes: notes ?? '',
  tags: tags.map(({ id }) => id),
});

/** One meeting as it draws near, runs and ends, with the notes and tags that one keeps on it. */
@Component({
  selector: 'ov-meeting-detail',
  imports: [
    CompanyIconComponent,
    EllipsisPipe,
    FixedTimezoneTooltipComponent,
    GrowingTextAreaDirective,
    IconButtonComponent,
    IonButton,
    MeetingAvatarGroupComponent,
    MeetingBookingFormSectionComponent,
    MeetingBookingRowComponent,
    MeetingRecurrencePipe,
    MeetingTagPickerComponent,
    MeetingTimesPipe,
    PersonIconComponent,
    PersonNameComponent,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './meeting-detail.component.html',
  styleUrl: './meeting-detail.component.scss',
  // A phone may never come back to a page that it has put away.
  host: { '(document:visibilitychange)': 'save()' },
})
export class MeetingDetailComponent {
  private readonly drafts = inject(DraftsService);
  private readonly facade = inject(MeetingBookingFacadeService);
  private readonly writes = inject(RunningWritesService);
  protected readonly details = inject(MeetingDetailService);
  protected readonly meetings = inject(MeetingService);

  readonly meeting = input.required<Meeting>();
  readonly viewingAs = input.required<number>();
  readonly closeView = output<void>();

  protected readonly MeetingStatus = MeetingStatus;
  protected readonly maxVisibleAvatars = 8;
  protected readonly availableTags = toSignal(this.facade.getAvailableTags(), { requireSync: true });

  /**
   * A computed of its own, as a reloaded list brings a new object for the same meeting. The id
   * then compares equal, so the draft isn't looked up again and the edited text isn't reset.
   */
  private readonly id = computed(() => this.meeting().id);
  /**
   * Status and countdown are derived from this one signal, so they change in the same tick.
   */
  private readonly now = toSignal(interval(1000).pipe(map(() => Date.now())), { initialValue: Date.now() });

  protected readonly status = computed(() => this.details.getMeetingStatus(this.meeting(), this.now()));
  protected readonly countdown = computed(() => this.details.getCountdown(this.meeting(), this.now()));
  protected readonly isRecurring = computed(() => isRecurring(this.meeting()));
  protected readonly isCancelling = computed(() => this.writes.isRunning(MeetingWrites.answer(this.id())));

  /**
   * Up to two invited people count as a talk with one partner; from three on it is undefined. It
   * is undefined too where nobody but the viewer is left.
   */
  protected readonly partner = computed(() =>
    this.meeting().invited_users.length <= 2 ? getOthers(this.meeting(), this.viewingAs())[0] : undefined,
  );

  /**
   * Holds the draft's signal, not its content, so it tells which draft is in use and not what is
   * typed.
   */
  private readonly draft = computed(() => getNotesDraft(this.drafts, this.id()));
  private timer?: ReturnType<typeof setTimeout>;

  /** It stays as it is while the lists are read anew. */
  protected readonly own = linkedSignal({
    source: this.draft,
    // A draft that is still unsaved wins over what the meeting holds. Both are read untracked:
    // otherwise a reloaded meeting would run this again and could overwrite the text under the
    // cursor.
    computation: (draft) => untracked(() => draft() ?? getOwn(this.meeting())),
  });

  constructor() {
    // What failed on the last visit is tried again, and what was typed just before leaving isn't forgotten.
    effect((onCleanup) => {
      // The only tracked read: the effect runs again when another draft comes into use, not with
      // each keystroke.
      const draft = this.draft();
      // Kept for the cleanup, since by then the input already holds the next meeting.
      const meeting = untracked(this.meeting);
      // Saving reads the draft's content. Tracked, that would set off a save with every change and
      // defeat the delay.
      untracked(() => this.save());
      // Runs before the next meeting's turn and on destruction. Going from meeting 4 to 5 shortly
      // after typing saves the draft of 4 to meeting 4 and stops its timer, which would otherwise
      // fire with 5 as the current meeting.
      onCleanup(() => this.save(meeting, draft));
    });
  }

  protected change(changes: Partial<UserMeetingPayload>): void {
    this.own.update((own) => ({ ...own, ...changes }));
    // The draft takes notes and tags together, even if only one changed, because a save sends the
    // draft as a whole. It is written before the delay starts, so an earlier save already finds
    // it.
    this.draft().set(this.own());
    clearTimeout(this.timer);
    // Each change starts the delay anew: changes at 0, 400 and 900 ms lead to one save at 1900 ms.
    this.timer = setTimeout(() => this.save(), SAVE_DELAY);
  }

  /**
   * Without arguments it saves the meeting on display; the cleanup passes the one that was left.
   */
  protected save(meeting = this.meeting(), draft = this.draft()): void {
    clearTimeout(this.timer);
    const own = draft();
    // No draft means nothing to send, so calling this too often does no harm.
    if (!own) return;
    // Asks the clock afresh instead of using the status signal, which belongs to the meeting on
    // display and may lag by a second. A meeting that ended at 12:05:00 counts as completed from
    // just after that moment.
    const hasEnded = this.details.getMeetingStatus(meeting, Date.now()) === MeetingStatus.Ended;
    this.meetings.updateUserMeeting(
      meeting,
      own,
      hasEnded ? MeetingCategory.Completed : MeetingCategory.Upcoming,
    );
  }

  protected joinMeeting(): void {
    this.facade.dispatch(MeetingBookingActions.joinMeeting({ meeting: this.meeting() }));
  }

  protected cancelMeeting(): void {
    this.meetings.cancelMeeting(this.meeting(), MeetingCategory.Upcoming);
  }
}
