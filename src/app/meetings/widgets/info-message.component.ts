/*
 * Frames projected content as a message with an icon, taking border, background and icon colour
 * from a single tone.
 */
import { Component, input } from '@angular/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-info-message',
  imports: [IconComponent],
  template: '<ov-icon outlined [name]="icon()" /><span><ng-content /></span>',
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 0.625rem;
      padding: 0.5rem 0.75rem;
      border: 1px solid color-mix(in srgb, var(--tone) 40%, transparent);
      border-radius: var(--ov-radius-small);
      background: color-mix(in srgb, var(--tone) 8%, transparent);
      font-size: 0.875rem;
    }

    ov-icon {
      flex: none;
      color: var(--tone);
      font-size: 1.25rem;
    }
  `,
  host: { '[style.--tone]': "'var(--ov-' + type() + '-color)'" },
})
export class InfoMessageComponent {
  /**
   * Becomes part of a custom property's name, "warn" giving --ov-warn-color, so a further type
   * needs a property of that pattern in the theme.
   */
  readonly type = input<'info' | 'success' | 'warn'>('info');
  readonly icon = input('info');
}
