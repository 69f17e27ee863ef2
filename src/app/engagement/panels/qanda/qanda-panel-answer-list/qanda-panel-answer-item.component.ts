/*
 * Shows one answer with its relative time, its text and, if it has an author, their icon and name
 * with a popover.
 */
import { Component, input } from '@angular/core';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { PersonPopoverDirective } from '@people/person/person-popover/person-popover.directive';
import { DateRelativePipe } from '@ui/pipes/date-relative.pipe';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { QandaAnswer } from '../qanda-panel.models';

/**
 * The author block is described by the answer's paragraph through its id, so that id has to be
 * unique on the page: answer 12 becomes `answer-12`.
 */
@Component({
  selector: 'ov-qanda-panel-answer-item',
  imports: [
    CompileHtmlDirective,
    DateRelativePipe,
    PersonIconComponent,
    PersonNameComponent,
    PersonPopoverDirective,
  ],
  template: `
    <div class="answer" [class.highlighted]="isHighlighted()">
      <div class="origin">
        @if (answer().author; as author) {
          <div class="author" [attr.aria-describedby]="said.id" [ovPersonPopover]="author">
            <ov-person-icon size="xsmall" [person]="author" />
            <ov-person-name [person]="author" />
          </div>
        }
        <time dir="auto">{{ answer().date_created | dateRelative }}</time>
      </div>
      <p
        #said
        class="text"
        [id]="'answer-' + answer().id"
        writtenBy="attendee"
        markup="typed"
        [ovCompileHtml]="answer().text"
      ></p>
    </div>
  `,
  styleUrl: './qanda-panel-answer-item.component.scss',
})
export class QandaPanelAnswerItemComponent {
  /**
   * The author may be missing; then the block with icon and name is left out, and time and text
   * remain.
   */
  readonly answer = input.required<QandaAnswer>();
  /**
   * Only adds a CSS class; the parent decides whose answers stand out.
   */
  readonly isHighlighted = input(false);
}
