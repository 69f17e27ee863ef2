/*
 * Presents one question and derives its view from the shared store: votes, the open answer box and
 * the expanded answers are looked up there by the question's id. The component holds no state of
 * its own, so whatever changes in the store shows here at once.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { DateRelativePipe } from '@ui/pipes/date-relative.pipe';
import { QandaPanelAnswerInputComponent } from '../qanda-panel-answer-input/qanda-panel-answer-input.component';
import {
  EXPANDED_LIMIT,
  QandaPanelAnswerListComponent,
} from '../qanda-panel-answer-list/qanda-panel-answer-list.component';
import { QandaPanelStoreService } from '../qanda-panel-store.service';
import { QandaQuestion, QandaSession } from '../qanda-panel.models';

/** A question with its votes and answers. */
@Component({
  selector: 'ov-qanda-panel-list-item',
  imports: [
    DateRelativePipe,
    IconComponent,
    QandaPanelAnswerInputComponent,
    QandaPanelAnswerListComponent,
    TranslatePipe,
  ],
  templateUrl: './qanda-panel-list-item.component.html',
  styleUrl: './qanda-panel-list-item.component.scss',
})
export class QandaPanelListItemComponent {
  protected readonly store = inject(QandaPanelStoreService);

  readonly qanda = input.required<QandaSession>();
  readonly position = input.required<number>();
  readonly question = input.required<QandaQuestion>();
  readonly highlightedPeopleIds = input.required<number[]>();

  protected readonly id = computed(() => this.question().id);
  protected readonly hasVoted = computed(() => this.store.hasVoted(this.id()));
  /**
   * True while a vote or its withdrawal is running, as both use the same key in the store.
   */
  protected readonly isVoting = computed(() => this.store.isVoting(this.id()));
  protected readonly isUsersQuestion = computed(() => this.store.isUsersQuestion(this.question()));
  /**
   * The store holds a single id, so opening the box on another question closes this one.
   */
  protected readonly isReplying = computed(() => this.store.replyingQuestionId() === this.id());
  protected readonly isExpanded = computed(() => this.store.expandedQuestionIds().includes(this.id()));
  /** Where the keyboard goes from button to button, it is all that is heard of the question. */
  protected readonly description = computed(() => {
    const { display_name, text } = this.question();
    // The name is given only if the board shows names and the question has one; otherwise the text
    // stands alone.
    return this.qanda().display_names && display_name ? `${display_name}: ${text}` : text;
  });
  /**
   * A question without a person is looked up as 0, which matches only if the list contains 0.
   */
  protected readonly isHighlighted = computed(() =>
    this.highlightedPeopleIds().includes(this.question().asked_by ?? 0),
  );
  /** A further answer would never be shown. */
  protected readonly isFull = computed(() => this.question().answers.length >= EXPANDED_LIMIT);

  protected toggleVote(): void {
    // Nobody votes for their own question, including one asked on this device before signing in.
    if (this.isUsersQuestion()) return;
    if (this.hasVoted()) this.store.submitQuestionUnVote(this.id());
    else this.store.submitQuestionVote(this.id());
  }
}
