/*
 * Renders the choices as toggle buttons and keeps the chosen ids in the two-way `selected` model.
 * The inputs and `selected` feed `formItems`, the template draws those items, and a click hands
 * one back to `toggle`, which writes the model and so makes the items recompute.
 */
import { Component, computed, input, model } from '@angular/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ChoicePoll, PollChoice } from '../poll.models';

interface ChoicePollChoiceFormItem {
  id: number;
  text: string;
  selected: boolean;
  disabled: boolean;
}

@Component({
  selector: 'ov-multiple-choice-poll',
  imports: [IconComponent],
  template: `
    @for (item of formItems(); track item.id) {
      <button
        type="button"
        [attr.aria-pressed]="item.selected"
        [attr.aria-disabled]="item.disabled"
        (click)="toggle(item)"
      >
        <span class="mark" [class.round]="isSingleChoice()"><ov-icon name="check" /></span>
        <bdi>{{ item.text }}</bdi>
      </button>
    }
  `,
  styleUrl: './multiple-choice-poll.component.scss',
})
export class MultipleChoicePollComponent {
  readonly choicePoll = input.required<ChoicePoll>();
  readonly choices = input.required<PollChoice[]>();
  readonly disabled = input.required<boolean>();
  /** Ids of choices. */
  readonly selected = model.required<number[]>();

  protected readonly isSingleChoice = computed(
    () => this.choicePoll().min_choices === 1 && this.choicePoll().max_choices === 1,
  );
  protected readonly formItems = computed((): ChoicePollChoiceFormItem[] => {
    // A maximum of null or 0 becomes Infinity, so the list is never full. With a maximum of 2 and
    // ids 4 and 7 chosen, the others are disabled, while 4 and 7 can still be taken back.
    const isFull =
      !this.isSingleChoice() && this.selected().length >= (this.choicePoll().max_choices || Infinity);
    return this.choices().map(({ id, text }) => {
      const selected = this.selected().includes(id);
      return { id, text, selected, disabled: this.disabled() || (isFull && !selected) };
    });
  });

  protected toggle({ id, selected, disabled }: ChoicePollChoiceFormItem): void {
    // The buttons only carry `aria-disabled`, so their clicks still arrive and have to be dropped
    // here.
    if (disabled) return;
    // Replaces the old choice; clicking the chosen one again keeps it.
    if (this.isSingleChoice()) this.selected.set([id]);
    else this.selected.update((ids) => (selected ? ids.filter((other) => other !== id) : [...ids, id]));
  }
}
