import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
  viewChildren,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { MeetingTimeSegment } from '../../meetings.models';

const COLUMNS = 3;

/** A day's segments as buttons. They are one stop for the Tab key; the arrow keys move among them. */
@Component({
  selector: 'ov-meeting-time-picker',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './meeting-time-picker.component.html',
  styleUrl: './meeting-time-picker.component.scss',
  // Screen readers leave the arrows of a toolbar to it.
  host: { role: 'toolbar' },
})
export class MeetingTimePickerComponent {
  private readonly injector = inject(Injector);

  readonly segments = input.required<MeetingTimeSegment[]>();
  readonly showFootnote = input(false);
  /** Gives the segment's position. */
  readonly toggled = output<number>();

  private readonly buttons = viewChildren<ElementRef<HTMLButtonElement>>('cell');

  protected readonly lastFocused = signal(-1);

  protected readonly tabStop = computed(() => {
    const segments = this.segments();
    return segments[this.lastFocused()]?.disabled === false
      ? this.lastFocused()
      : segments.findIndex(({ disabled }) => !disabled);
  });

  showFirstFree(): void {
    this.buttons()[this.tabStop()]?.nativeElement.scrollIntoView({ block: 'center' });
  }

  /** A summary that appears below the grid must not cover the cell. */
  protected toggle(position: number, cell: HTMLElement): void {
    this.toggled.emit(position);
    afterNextRender(() => cell.scrollIntoView({ block: 'nearest' }), { injector: this.injector });
  }

  protected moveFocus(event: KeyboardEvent, from: number): void {
    const forwards = getComputedStyle(event.target as Element).direction === 'rtl' ? -1 : 1;
    const step = { ArrowRight: forwards, ArrowLeft: -forwards, ArrowDown: COLUMNS, ArrowUp: -COLUMNS }[
      event.key
    ];
    if (!step) return;
    event.preventDefault();
    const segments = this.segments();
    let to = from + step;
    while (segments[to]?.disabled) to += Math.sign(step);
    this.buttons()[to]?.nativeElement.focus();
  }
}
