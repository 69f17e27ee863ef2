import { Component, input } from '@angular/core';

/** A ring that closes as something nears completion, with the percentage in it. */
@Component({
  selector: 'ov-circular-progress',
  template: `
    <svg viewBox="-1 -1 34 34" aria-hidden="true">
      <circle class="track" cx="16" cy="16" r="15.9155" />
      <circle class="bar" cx="16" cy="16" r="15.9155" [style.stroke-dashoffset]="100 - progress()" />
    </svg>
    <span>{{ progress() }}%</span>
  `,
  styleUrl: './circular-progress.component.scss',
})
export class CircularProgressComponent {
  /** In per cent. */
  readonly progress = input.required<number>();
}
