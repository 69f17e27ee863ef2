/*
 * Shows the first few answers to a question, with a button that extends or shortens the list.
 */
import { Component, computed, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { QandaQuestion } from '../qanda-panel.models';
import { QandaPanelAnswerItemComponent } from './qanda-panel-answer-item.component';

const COLLAPSED_LIMIT = 3;
/**
 * Also the limit at which the list item regards a question as full, so the two can't drift apart.
 */
export const EXPANDED_LIMIT = 10;

@Component({
  selector: 'ov-qanda-panel-answer-list',
  imports: [QandaPanelAnswerItemComponent, TranslatePipe],
  template: `
    @for (answer of shown(); track answer.id) {
      <ov-qanda-panel-answer-item
        [answer]="answer"
        [isHighlighted]="highlightedPeopleIds().includes(answer.author?.id ?? 0)"
      />
    }
    @if (hasMore()) {
      <button
        type="button"
        [attr.aria-expanded]="isExpanded()"
        [attr.aria-description]="question().text"
        (click)="isExpanded.set(!isExpanded())"
      >
        {{ (isExpanded() ? 'AGENDA_SESSION_QANDA_COLLAPSE' : 'AGENDA_SESSION_QANDA_EXPAND') | translate }}
      </button>
    }
  `,
  styleUrl: './qanda-panel-answer-list.component.scss',
})
export class QandaPanelAnswerListComponent {
  readonly question = input.required<QandaQuestion>();
  readonly highlightedPeopleIds = input.required<number[]>();
  /**
   * A model, so that the parent can open the list as well as hear of the button.
   */
  readonly isExpanded = model(false);

  private readonly answers = computed(() => this.question().answers);
  /**
   * Measured against the collapsed limit, so the button remains for collapsing. Of 12 answers, 3
   * are shown at first and 10 when expanded; the last 2 stay out.
   */
  protected readonly hasMore = computed(() => this.answers().length > COLLAPSED_LIMIT);
  protected readonly shown = computed(() =>
    this.answers().slice(0, this.isExpanded() ? EXPANDED_LIMIT : COLLAPSED_LIMIT),
  );
}
