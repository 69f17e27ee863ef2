/*
 * Draws one tile as a button and hands the whole tile back to the parent when it is clicked,
 * without running its actions itself. The image has an empty alt text, so the button takes its
 * accessible name from the caption or, where that is missing or empty, from the position.
 */
import { Component, input, output } from '@angular/core';
import { WidgetColumn } from '../widget.models';

@Component({
  selector: 'ov-widget',
  template: `
    @let tile = column();
    <button
      type="button"
      [style.padding-block-start]="aspectRatio()"
      [attr.aria-label]="tile.overlay_text ? null : position()"
      (click)="widgetClick.emit(tile)"
    >
      <span class="face">
        @if (tile.icon_image) {
          <img alt="" loading="lazy" [src]="tile.icon_image" />
        }
        @if (tile.overlay_text) {
          <span class="caption" dir="auto">{{ tile.overlay_text }}</span>
        }
      </span>
    </button>
  `,
  styleUrl: './widget.component.scss',
})
export class WidgetComponent {
  readonly column = input.required<WidgetColumn>();
  /** Its height as a percentage of its width. */
  readonly aspectRatio = input.required<string>();
  /** Names a tile without a caption for screen readers. */
  readonly position = input.required<string>();
  readonly widgetClick = output<WidgetColumn>();
}
