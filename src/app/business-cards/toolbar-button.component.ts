import { Component, input } from '@angular/core';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** A button of a toolbar: a glyph, or the drawing that is placed inside the element. */
@Component({
  selector: 'ov-toolbar-button',
  imports: [IconComponent, TooltipDirective],
  template: `
    <button
      type="button"
      tooltipSide="below"
      [ovTooltip]="label()"
      [attr.aria-label]="label()"
      [attr.aria-description]="about()"
      [attr.aria-pressed]="active()"
    >
      <ng-content><ov-icon [name]="icon()" /></ng-content>
    </button>
  `,
  styles: `
    button {
      position: relative;
      display: grid;
      place-items: center;
      inline-size: 2.75rem;
      block-size: 2.75rem;
      padding: 0;
      border-radius: var(--ov-radius-small);
      background: none;
      color: var(--ov-muted-text-color);

      &:hover {
        background: var(--ov-soft-background);
      }
    }

    [aria-pressed='true'] {
      color: var(--ov-default-text-color);

      &::after {
        content: '';
        position: absolute;
        inset: auto 0.375rem 0;
        border-block-end: 3px solid var(--ov-accent-color);
      }
    }
  `,
})
export class ToolbarButtonComponent {
  /** Translated already. */
  readonly label = input.required<string>();
  /** Whose card it acts on. */
  readonly about = input<string>();
  readonly icon = input<string>();
  /** For buttons that switch something on. */
  readonly active = input<boolean>();
}
