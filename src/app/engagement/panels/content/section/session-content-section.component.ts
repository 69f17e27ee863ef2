/*
 * Puts a translated heading above whatever is projected into it; without a header, or with an
 * empty one, the content stands alone.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'ov-session-content-section',
  imports: [TranslatePipe],
  template: `
    @if (header(); as header) {
      <h2>{{ header | translate }}</h2>
    }
    <ng-content />
  `,
  styleUrl: './session-content-section.component.scss',
})
export class SessionContentSectionComponent {
  /** A translation key or a plain text. */
  readonly header = input<string>();
}
