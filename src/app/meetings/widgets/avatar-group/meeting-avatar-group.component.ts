/*
 * Cuts a meeting's invitees down to a short row of avatars and counts those beyond it. The limit
 * is worked out once and used by both the row and the count, so the two can't drift apart. Clicks
 * leave through two outputs that carry a number, and what follows is up to the parent.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { getFullName } from '@people/person/person-name/name-parts';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { Meeting, MeetingCompany, MeetingInvitee } from '../../meetings.models';
import { getResponseMark } from '../../participants';
import { AvatarSize, CompanyIconComponent } from '../company-icon.component';

const VISIBLE_BESIDE_COMPANY = 3;
const MOST_WITHOUT_COUNT = 6;

/** The other people of a meeting, each with their answer. */
@Component({
  selector: 'ov-meeting-avatar-group',
  imports: [CompanyIconComponent, IconComponent, PersonIconComponent, TooltipDirective, TranslatePipe],
  templateUrl: './meeting-avatar-group.component.html',
  styleUrl: './meeting-avatar-group.component.scss',
})
export class MeetingAvatarGroupComponent {
  readonly users = input.required<MeetingInvitee[]>();
  readonly viewingAs = input.required<number>();
  readonly company = input<MeetingCompany | null>();
  /** Who waits for the viewer's answer: to hear that they have accepted would sound as if all was settled. */
  readonly asking = input<Meeting['owner_id']>();
  readonly visibleCount = input(5);
  readonly avatarSize = input<AvatarSize>('medium');
  readonly userIconClicked = output<number>();
  readonly companyIconClicked = output<number>();

  /**
   * Beside a company the limit is 3 and visibleCount has no say.
   */
  private readonly limit = computed(() => (this.company() ? VISIBLE_BESIDE_COMPANY : this.visibleCount()));

  /**
   * The viewer is taken out before the cut, as their entry would otherwise use up one of the
   * places.
   */
  protected readonly people = computed(() =>
    this.users()
      .filter(({ id }) => id !== this.viewingAs())
      .slice(0, this.limit())
      .map((person) => {
        const mark = getResponseMark(person);
        // Compared as text, so that an id matches whether it comes as a number or a string.
        // Without asking, the right side is "undefined", which is no person's id.
        const isAsking = String(person.id) === String(this.asking());
        // The mark itself stays the person's own; only the text that tells their state is
        // replaced.
        const state = isAsking ? 'MEETING_NOTIFICATION_INVITE_SENT_TITLE' : mark.tooltip;
        return { person, name: getFullName(person), mark, state };
      }),
  );

  /**
   * Up to six users give 0. Beyond that the limit is taken off the length, so 8 users with a limit
   * of 5 give 3. The floor of 0 serves a visibleCount that is larger than the list.
   */
  protected readonly overflowCount = computed(() => {
    const { length } = this.users();
    return length > MOST_WITHOUT_COUNT ? Math.max(0, length - this.limit()) : 0;
  });
}
