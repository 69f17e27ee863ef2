/*
 * Draws one wide button with a glyph and a translated text, and tells its parent of a click
 * without acting on it. The text is translated once in the template and serves both as the visible
 * label and as the aria-label, so the two can't drift apart.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { SvgIconComponent } from '@ui/frame/icon/svg-icon.component';

@Component({
  selector: 'ov-person-header-button',
  imports: [IconComponent, IonButton, SvgIconComponent, TranslatePipe],
  template: `
    @let text = label() | translate;
    <ion-button expand="block" [class]="classes()" [attr.aria-label]="text" (click)="clicked.emit()">
      @if (icon() === 'website') {
        <ov-svg-icon name="website" />
      } @else {
        <ov-icon [name]="icon()" />
      }
      <span class="label">{{ text }}</span>
    </ion-button>
  `,
  styleUrl: './person-header-button.component.scss',
})
export class PersonHeaderButtonComponent {
  /** A translation key. */
  readonly label = input.required<string>();
  /** A glyph of the icon font, or "website" for the drawing of that name. */
  readonly icon = input.required<string>();
  /**
   * Goes onto the inner ion-button, not onto this component's own element.
   */
  readonly classes = input('');
  readonly clicked = output<void>();
}
