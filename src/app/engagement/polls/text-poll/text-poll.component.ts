/*
 * Shows a text field for a free answer and writes each input to the value model, which hands it to
 * the parent. A limit only marks the text and cuts nothing off: with a limit of 200 and 201
 * characters, the count reads 201 / 200 and the field is flagged as invalid, but the parent still
 * gets all 201.
 */
import { Component, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GrowingTextAreaDirective } from '@ui/text-areas/growing-text-area.directive';
import { TextPoll } from '../poll.models';

@Component({
  selector: 'ov-text-poll',
  imports: [GrowingTextAreaDirective, TranslatePipe],
  template: `
    @let limit = textPoll().character_limit;
    @let isTooLong = !!limit && value().length > limit;
    <textarea
      #field
      ovGrowingTextArea
      rows="4"
      [attr.dir]="value() ? 'auto' : null"
      [attr.aria-label]="label()"
      [attr.aria-invalid]="isTooLong"
      [placeholder]="'ENTER_POLL_ANSWER' | translate"
      [readOnly]="readonly()"
      [value]="value()"
      (input)="value.set(field.value)"
    ></textarea>
    @if (limit) {
      <p [class.too-long]="isTooLong">
        <bdi dir="ltr">{{ value().length }} / {{ limit }}</bdi>
      </p>
    }
  `,
  styleUrl: './text-poll.component.scss',
})
export class TextPollComponent {
  readonly label = input.required<string>();
  /**
   * A limit of 0 or none at all hides the count and flags nothing.
   */
  readonly textPoll = input.required<TextPoll>();
  readonly readonly = input.required<boolean>();
  readonly value = model.required<string>();
}
