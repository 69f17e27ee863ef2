import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../icon/icon.component';

/** A round button that shows nothing but an icon. Listen to its `click`. */
@Component({
  selector: 'ov-icon-button',
  imports: [IconComponent, IonButton, TranslatePipe],
  template: `
    <ion-button
      fill="clear"
      shape="round"
      [color]="color()"
      [disabled]="disabled()"
      [attr.aria-label]="label() | translate"
      [attr.aria-description]="description()"
    >
      <ov-icon slot="icon-only" [name]="icon()" />
    </ion-button>
  `,
  styles: `
    :host {
      display: block;
      flex: none;
    }

    ion-button {
      --color: var(--ov-muted-text-color);

      margin: 0;
    }
  `,
  // Else a press on the disabled button would be one on this element.
  host: { '[style.pointer-events]': 'disabled() ? "none" : null' },
})
export class IconButtonComponent {
  readonly icon = input.required<string>();
  /** A translation key. */
  readonly label = input.required<string>();
  /** The title or name of the row that it acts on. */
  readonly description = input<string>();
  /** One of the UI kit's colours. Without it the icon is as pale as secondary text. */
  readonly color = input<'primary' | 'accent'>();
  readonly disabled = input(false);
}
