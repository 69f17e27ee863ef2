/*
 * Presents one meeting from the viewer's side: title, partner, state and a menu of actions.
 * Everything shown is computed from the three inputs, apart from the mark of a running answer,
 * which comes from a shared service. Menu choices go out through one output, so the parent carries
 * them out.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconButtonComponent } from '@ui/frame/icon-button/icon-button.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { PopoverMenuService } from '@ui/frame/popover-menu/popover-menu.service';
import { ConcatPipe } from '@ui/pipes/concat.pipe';
import { MeetingDetailService } from '../meeting-detail/meeting-detail.service';
import { MeetingService } from '../meeting.service';
import { Meeting, MeetingCategory } from '../meetings.models';
import { getOthers, getTitle, isOwner } from '../participants';
import { MeetingWrites } from '../store/meeting-writes';
import { MeetingAvatarGroupComponent } from '../widgets/avatar-group/meeting-avatar-group.component';
import { FixedTimezoneTooltipComponent } from '../widgets/fixed-timezone-tooltip.component';
import { EllipsisPipe, MeetingRecurrencePipe, MeetingTimesPipe } from '../widgets/meeting.pipes';
import { getPendingMenu, getUpcomingMenu, MeetingCardAction } from './card-menus';

/** A meeting in one of the four lists; which one decides its buttons and its menu. */
@Component({
  selector: 'ov-meeting-card',
  imports: [
    ConcatPipe,
    EllipsisPipe,
    FixedTimezoneTooltipComponent,
    IconButtonComponent,
    IconComponent,
    IonButton,
    MeetingAvatarGroupComponent,
    MeetingRecurrencePipe,
    MeetingTimesPipe,
    PersonNameComponent,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './meeting-card.component.html',
  styleUrl: './meeting-card.component.scss',
})
export class MeetingCardComponent {
  private readonly menus = inject(PopoverMenuService);
  private readonly writes = inject(RunningWritesService);
  protected readonly details = inject(MeetingDetailService);
  protected readonly meetings = inject(MeetingService);

  readonly meeting = input.required<Meeting>();
  readonly category = input.required<MeetingCategory>();
  /**
   * The person through whose eyes the card is seen; it decides the title, the partner and the menu
   * entries.
   */
  readonly viewingAs = input.required<number>();
  readonly chosen = output<MeetingCardAction>();

  protected readonly title = computed(() => getTitle(this.meeting(), this.viewingAs()));

  /** Only where two people meet. */
  protected readonly partner = computed(() =>
    this.meeting().invited_users.length === 2 ? getOthers(this.meeting(), this.viewingAs())[0] : undefined,
  );

  /**
   * A missing job title or company is dropped, so no blank part is left to join. Without a partner
   * the list is empty.
   */
  protected readonly partnerRole = computed(() =>
    [this.partner()?.job_title, this.partner()?.company].filter(Boolean),
  );

  /**
   * Meetings in the remaining categories haven't been agreed on by this measure.
   */
  protected readonly isAgreed = computed(
    () => this.category() === MeetingCategory.Upcoming || this.category() === MeetingCategory.Completed,
  );

  /**
   * True where the owner is among the invited people and can still be booked. An owner missing
   * from that list gives false.
   */
  protected readonly canAccept = computed(() =>
    this.meeting().invited_users.some(
      (person) => isOwner(this.meeting(), person.id) && person.meeting_booking_allowed,
    ),
  );

  /**
   * Looked up by the meeting's id, so an answer to another meeting doesn't affect this card.
   */
  protected readonly isAnswering = computed(() =>
    this.writes.isRunning(MeetingWrites.answer(this.meeting().id)),
  );

  /**
   * The menu functions depend on how each list stores its meetings, so the category has to pick
   * the right one. The other categories have no menu.
   */
  protected readonly menuOptions = computed(() => {
    switch (this.category()) {
      case MeetingCategory.Upcoming:
        return getUpcomingMenu(this.meeting(), this.viewingAs());
      case MeetingCategory.Sent:
        return getPendingMenu(this.meeting(), this.viewingAs());
      default:
        return [];
    }
  });

  protected openMenu(event: Event): void {
    // Each entry gets a callback that emits its action, so the menu service needs to know nothing
    // about meetings. The options are read when the menu opens; later changes don't alter an open
    // menu.
    const items = this.menuOptions().map(({ label, action }) => ({
      label,
      action: () => this.chosen.emit(action),
    }));
    void this.menus.openMenu({ event, items });
  }
}
