import { Component, input, output } from '@angular/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** A glyph in a circle beside a number. With `pressed` it is a switch, such as for a like; without, it only shows. */
@Component({
  selector: 'ov-fab-button',
  imports: [IconComponent],
  template: `
    @if (pressed() === undefined) {
      <span class="circle" role="img" [attr.aria-label]="label()"><ov-icon [name]="icon()" /></span>
    } @else {
      <button
        type="button"
        class="circle"
        [attr.aria-label]="label()"
        [attr.aria-pressed]="pressed()"
        [attr.aria-disabled]="busy() || null"
        [disabled]="disabled()"
        (click)="clicked.emit()"
      >
        <ov-icon [name]="pressed() ? icon() : (inactiveIcon() ?? icon())" />
      </button>
    }
    {{ count() }}
  `,
  styleUrl: './fab-button.component.scss',
})
export class FabButtonComponent {
  readonly icon = input.required<string>();
  readonly inactiveIcon = input<string>();
  /** Its name, for screen readers. */
  readonly label = input.required<string>();
  readonly count = input.required<number>();
  readonly pressed = input<boolean>();
  readonly disabled = input(false);
  /** The last press is on its way. Unlike a disabled button, it keeps the focus. */
  readonly busy = input(false);
  readonly clicked = output();
}
