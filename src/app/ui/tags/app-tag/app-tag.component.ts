/*
 * Shows one tag as its bare text and binds the tag's two colours to the host element's own style.
 */
import { Component, input } from '@angular/core';
import { Tag } from '../tag';

@Component({
  selector: 'ov-app-tag',
  template: '{{ tag().text }}',
  styleUrl: './app-tag.component.scss',
  host: { '[style.color]': 'tag().text_colour', '[style.background]': 'tag().background_colour' },
})
export class AppTagComponent {
  readonly tag = input.required<Tag>();
}
