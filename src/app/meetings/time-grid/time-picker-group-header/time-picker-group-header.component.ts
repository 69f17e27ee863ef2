/*
 * Works out which people of a group are free during the selected segments and keeps track of how
 * far their row can scroll. The two inputs flow through computed values: the segments give the set
 * of unavailable ids, and that set marks each person. The two signals change only when measure is
 * given the row element, so it has to be called again after a scroll or a change of size.
 */
import { Component, computed, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Contact } from '@people/people.models';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { getFullName } from '@people/person/person-name/name-parts';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconButtonComponent } from '@ui/frame/icon-button/icon-button.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ResizeObserverDirective } from '@ui/scrolling/resize-observer.directive';
import { MeetingTimeSegment } from '../../meetings.models';

/** Who of a group has no time during the selected segments. */
@Component({
  selector: 'ov-time-picker-group-header',
  imports: [
    IconButtonComponent,
    IconComponent,
    PersonIconComponent,
    ResizeObserverDirective,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './time-picker-group-header.component.html',
  styleUrl: './time-picker-group-header.component.scss',
})
export class TimePickerGroupHeaderComponent {
  readonly people = input.required<Contact[]>();
  readonly timeSegments = input.required<MeetingTimeSegment[]>();

  protected readonly hasMoreBefore = signal(false);
  protected readonly hasMoreAfter = signal(false);

  /**
   * One segment without time is enough to land in this set, and a person whom no segment mentions
   * counts as available. The ids become numbers because a Set doesn't match "7" with 7.
   */
  protected readonly unavailable = computed(
    () =>
      new Set(
        this.timeSegments()
          .flatMap(({ users }) => users ?? [])
          .filter(({ available }) => !available)
          .map(({ user_id }) => Number(user_id)),
      ),
  );

  protected readonly avatars = computed(() =>
    this.people().map((person) => ({
      person,
      name: getFullName(person),
      isAvailable: !this.unavailable().has(person.id),
    })),
  );

  protected measure({ scrollLeft, scrollWidth, clientWidth }: HTMLElement): void {
    // In a right-to-left row scrollLeft runs from 0 into negative numbers, hence the absolute
    // value. The pixel of tolerance absorbs fractions: at 299.5 of a 500 wide row that shows 200,
    // 499.5 is not below 499, so nothing more follows.
    this.hasMoreBefore.set(Math.abs(scrollLeft) > 1);
    this.hasMoreAfter.set(Math.abs(scrollLeft) + clientWidth < scrollWidth - 1);
  }

  protected scroll(row: HTMLElement, pages: 1 | -1): void {
    // The left offset of scrollBy is physical, so going forwards in a right-to-left row needs a
    // negative one. A step is two thirds of the visible width, 200 pixels for a row of 300, which
    // keeps some avatars in sight.
    const forwards = getComputedStyle(row).direction === 'rtl' ? -1 : 1;
    row.scrollBy({ left: (pages * forwards * row.clientWidth) / 1.5 });
  }
}
