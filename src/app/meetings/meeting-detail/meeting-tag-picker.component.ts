/*
 * Offers tags as toggle buttons and reports the new selection to the parent. It keeps no selection
 * itself: a button looks pressed only once the parent has passed the emitted ids back in.
 */
import { Component, input, output } from '@angular/core';
import { MeetingTag } from '../meetings.models';

@Component({
  selector: 'ov-meeting-tag-picker',
  template: `
    @for (tag of tags(); track tag.id) {
      <button type="button" [attr.aria-pressed]="selected().includes(tag.id)" (click)="toggle(tag)">
        {{ tag.text }}
      </button>
    }
  `,
  styles: `
    @use '../meetings';

    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0.5rem;
    }

    button {
      @include meetings.bare-button;
      @include meetings.chip;

      min-block-size: 2.25rem;
      font-size: 0.875rem;

      &[aria-pressed='true'] {
        background: var(--ov-primary-color);
        color: var(--ov-text-on-primary-color);

        @media (forced-colors: active) {
          border: 2px solid Highlight;
        }
      }
    }
  `,
})
export class MeetingTagPickerComponent {
  readonly tags = input.required<MeetingTag[]>();
  /** Ids that aren't on offer stay in it. */
  readonly selected = input.required<number[]>();
  readonly selectedChange = output<number[]>();

  protected toggle({ id }: MeetingTag): void {
    const ids = this.selected();
    // Emits a new array and leaves the parent's untouched. With [3, 5] selected, toggling 5 emits
    // [3] and toggling 8 emits [3, 5, 8].
    this.selectedChange.emit(ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id]);
  }
}
