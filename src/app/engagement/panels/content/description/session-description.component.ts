/*
 * Draws a description's HTML inside a labelled region by means of ovCompileHtml. Long words may
 * break anywhere, and the first and last elements lose their outer margins. As the styles aren't
 * scoped, the element's own name in the selector is what keeps them to this component.
 */
import { Component, input, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';

@Component({
  selector: 'ov-session-description',
  imports: [CompileHtmlDirective, TranslatePipe],
  template: `
    <div
      role="region"
      [attr.aria-label]="'AGENDA_ARIA_LABEL_PANEL_DESCRIPTION' | translate"
      [ovCompileHtml]="description()"
    ></div>
  `,
  styles: `
    ov-session-description > div {
      overflow-wrap: anywhere;

      > :first-child {
        margin-block-start: 0;
      }

      > :last-child {
        margin-block-end: 0;
      }
    }
  `,
  // The description's own elements belong to no component.
  encapsulation: ViewEncapsulation.None,
})
export class SessionDescriptionComponent {
  /** HTML. */
  readonly description = input.required<string>();
}
