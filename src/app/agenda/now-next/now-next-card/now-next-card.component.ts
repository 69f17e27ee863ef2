/*
 * Derives what a card shows from one item, the app's banner and a clock that ticks each second.
 * Status and remaining time depend on the clock and change by themselves, while picture and
 * location follow the item alone or with the banner. A click is only reported.
 */
import { Component, computed, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map, timer } from 'rxjs';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { NextItemStatus, NowNextItem, NowNextItemType } from '../now-next.models';

const SESSION_PLACEHOLDER = '/assets/images/now-next/session-placeholder.png';
const MEETING_PLACEHOLDER = '/assets/images/now-next/meeting-placeholder.png';

/** Something that begins soon, with the time until then. */
@Component({
  selector: 'ov-now-next-card',
  imports: [IconComponent, ImageDimensionsPipe, TranslatePipe],
  templateUrl: './now-next-card.component.html',
  styleUrl: './now-next-card.component.scss',
})
export class NowNextCardComponent {
  readonly item = input.required<NowNextItem>();
  readonly appBanner = input<string | null>();
  readonly itemClicked = output<void>();

  protected readonly NextItemStatus = NextItemStatus;
  /**
   * Ticks at once and then every second, until the component is destroyed.
   */
  private readonly now = toSignal(timer(0, 1000).pipe(map(() => Date.now())), { initialValue: Date.now() });

  /**
   * A meeting counts as having no session, even if one is set, which also gives it the meeting
   * picture.
   */
  protected readonly session = computed(() =>
    this.item().type === NowNextItemType.Meeting ? undefined : this.item().session,
  );
  /**
   * The first active location wins; without one there is no name.
   */
  protected readonly location = computed(
    () => this.session()?.location.find(({ is_active }) => is_active)?.location_name,
  );
  /** The banner is a logo more often than a photo, so it is shown whole. */
  protected readonly isLogo = computed(
    () => !!this.session() && !this.session()?.image_url && !!this.appBanner(),
  );
  /**
   * `||` also passes over an empty address, where `??` would stop at it.
   */
  protected readonly picture = computed(() =>
    this.session()
      ? this.session()?.image_url || this.appBanner() || SESSION_PLACEHOLDER
      : MEETING_PLACEHOLDER,
  );
  /**
   * Both ends belong to the session: it is in progress from the very start up to and including the
   * end.
   */
  protected readonly status = computed((): NextItemStatus => {
    if (this.now() < Date.parse(this.item().start)) return NextItemStatus.Upcoming;
    return this.now() <= Date.parse(this.item().end) ? NextItemStatus.InProgress : NextItemStatus.Ended;
  });
  /** Until it begins, as "mm:ss". */
  protected readonly timeLeft = computed(() => {
    // Whole seconds, rounded down: 90,500 ms give 90 seconds and "01:30". Minutes are not split
    // into hours, so 3,665 seconds give "61:05". Meant for a start that still lies ahead.
    const seconds = Math.floor((Date.parse(this.item().start) - this.now()) / 1000);
    return [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, '0')).join(':');
  });
}
