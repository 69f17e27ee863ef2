import { Component, computed, input } from '@angular/core';
import { isDark, parseColour } from '@core/branding/colour';
import { Track } from '../agenda.models';

/** The tracks of a session, in their colours. */
@Component({
  selector: 'ov-track-chips',
  template: `
    @for (chip of chips(); track chip.id) {
      <span
        [class]="'chip track-chip-' + chip.id"
        [style.background-color]="chip.background"
        [style.color]="chip.text"
        >{{ chip.name }}</span
      >
    }
  `,
  styleUrl: './track-chips.component.scss',
})
export class TrackChipsComponent {
  readonly tracks = input.required<readonly Track[]>();

  protected readonly chips = computed(() =>
    this.tracks().map(({ id, name, bg_colour: background, text_colour }) => ({
      id,
      name,
      background,
      text: text_colour || getReadableColour(background),
    })),
  );
}

/** Nothing, so that the text around it is followed, where there is no colour below it. */
function getReadableColour(background: string): string | undefined {
  const colour = parseColour(background);
  return colour && (isDark(colour) ? 'rgba(255, 255, 255, 0.87)' : 'rgba(0, 0, 0, 0.87)');
}
