import { Component } from '@angular/core';

/** Bursts once from the middle of the positioned element around it. */
@Component({
  selector: 'ov-confetti',
  template: `
    @for (piece of pieces; track $index) {
      <i [style.--piece]="$index"></i>
    }
  `,
  styleUrl: './confetti.component.scss',
  host: { 'aria-hidden': 'true' },
})
export class ConfettiComponent {
  protected readonly pieces = Array.from({ length: 48 });
}
