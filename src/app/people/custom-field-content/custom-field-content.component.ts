/*
 * Shows a single custom field as one line, or a group as a line for each child of a supported
 * type. A computed signal turns the entry into line objects, and the template picks a link, rich
 * HTML or plain text for each. A URL value is never rendered as HTML: where no link comes of it,
 * it is shown as plain text.
 */
import { Component, computed, input } from '@angular/core';
import { toOutsideLink } from '@core/rest/outside-link';
import { CustomFieldEntry } from '@people/people.models';
import type { TextAuthor } from '@ui/rich-html/clean-html';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';

/** The value of a person's or a company's custom field, or the values of a group of them. */
@Component({
  selector: 'ov-custom-field-content',
  imports: [CompileHtmlDirective],
  template: `
    @for (line of lines(); track $index) {
      <div class="line" dir="auto">
        @if (line.label) {
          <strong [ovCompileHtml]="line.label + ':'"></strong>
        }
        @if (line.link) {
          <a target="_system" rel="noopener" [href]="line.link">{{ line.value }}</a>
        } @else if (line.isHtml) {
          <div class="value" [writtenBy]="writtenBy()" [ovCompileHtml]="line.value"></div>
        } @else {
          <span>{{ line.value }}</span>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 0.5rem;
      overflow-wrap: anywhere;
    }

    .line {
      display: flex;
      flex-wrap: wrap;
      column-gap: 0.375rem;
      min-inline-size: 0;
    }

    .value {
      flex: auto;
      min-inline-size: 0;
    }
  `,
})
export class CustomFieldContentComponent {
  readonly entry = input.required<CustomFieldEntry>();
  readonly writtenBy = input.required<TextAuthor>();

  protected readonly lines = computed(() => {
    const entry = this.entry();
    const isGroup = 'childFields' in entry;
    // The types are filtered inside groups only. A single field of another type still gets its
    // line, and is treated as HTML.
    const fields = isGroup
      ? entry.childFields.filter(({ data_type }) => ['paragraph', 'text', 'url'].includes(data_type))
      : [entry];
    // A group with a text, a paragraph and a url gives a labelled HTML line, an HTML line without
    // a label and a labelled link. A single field gets no label here.
    return fields.map(({ key, data_type, childValue: { value } }) => ({
      label: isGroup && data_type !== 'paragraph' ? key : undefined,
      value,
      isHtml: data_type !== 'url',
      link: data_type === 'url' ? toOutsideLink(value) : undefined,
    }));
  });
}
