/*
 * Draws one section per entry, with its label, an optional tooltip and its content. An entry that
 * has `childFields` is a group and gets a line below its title; either kind is then handed whole
 * to the content component. A colour that is null sets no style, which leaves the stylesheet's in
 * force, and the text colour is also given to links through a CSS variable.
 */
import { Component, input } from '@angular/core';
import { CustomFieldContentComponent } from '@people/custom-field-content/custom-field-content.component';
import { CustomFieldEntry } from '@people/people.models';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';

/** A card for each of the organiser's own fields and groups of fields, in the organiser's colours. */
@Component({
  selector: 'ov-custom-fields',
  imports: [CustomFieldContentComponent, IconComponent, TooltipDirective],
  template: `
    @for (entry of customFields(); track $index) {
      <section
        class="card"
        [style.background-color]="entry.bg_color"
        [style.color]="entry.text_color"
        [style.--ov-link-color]="entry.text_color"
      >
        <div class="title">
          <h2>{{ entry.key }}</h2>
          @if (entry.tooltip) {
            <button type="button" [ovTooltip]="entry.tooltip" [attr.aria-label]="entry.tooltip">
              <ov-icon name="info" />
            </button>
          }
        </div>
        @if ('childFields' in entry) {
          <hr />
        }
        <ov-custom-field-content writtenBy="attendee" [entry]="entry" />
      </section>
    }
  `,
  styleUrl: './custom-fields.component.scss',
})
export class CustomFieldsComponent {
  /**
   * Shown in the order given, without sorting by `order`. Entries are tracked by their position.
   */
  readonly customFields = input.required<CustomFieldEntry[]>();
}
