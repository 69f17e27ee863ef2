/*
 * Lays out a gamification dialog: icon, two headings, the projected content and, in a row beneath,
 * the projected buttons. An ion-button lands in that row by its selector, wherever it stands among
 * the content.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** `--badge-color` and `--badge-background` colour the icon. */
@Component({
  selector: 'ov-gamification-modal-template',
  imports: [IconComponent, TranslatePipe],
  template: `
    <div class="badge"><ov-icon [name]="icon()" /></div>
    <h1>{{ title() | translate }}</h1>
    <h2>{{ subtitle() | translate }}</h2>
    <ng-content />
    <div class="buttons"><ng-content select="ion-button" /></div>
  `,
  styleUrl: './gamification-modal-template.component.scss',
  host: { '[attr.title]': 'null' },
})
export class GamificationModalTemplateComponent {
  /**
   * Goes to the icon component as its name, untranslated, unlike the two texts.
   */
  readonly icon = input.required<string>();
  /** Both are translation keys. */
  readonly title = input.required<string>();
  /**
   * Required like the title, so a dialog without a second heading does not compile.
   */
  readonly subtitle = input.required<string>();
}
