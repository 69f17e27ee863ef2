import { Component, computed, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthenticatedPerson } from '@auth/auth.models';
import { RunningWritesService } from '@core/store/running-writes.service';
import { TaggableInputDirective } from '@engagement/mentions/taggable-input.directive';
import { TaggingService } from '@engagement/mentions/tagging.service';
import { injectMessageBox } from '@engagement/messages/inject-message-box';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { PersonIconComponent } from '@ui/person/person-icon/person-icon.component';
import { GrowingTextAreaDirective } from '@ui/text-areas/growing-text-area.directive';
import { CommentDraft } from '../activity-feed.models';

@Component({
  selector: 'ov-activity-feed-new-comment',
  imports: [
    GrowingTextAreaDirective,
    IconComponent,
    PersonIconComponent,
    ReactiveFormsModule,
    TaggableInputDirective,
    TranslatePipe,
  ],
  template: `
    <ov-person-icon size="xsmall" [person]="loggedInUser()" />
    <div class="bubble">
      <textarea
        #field
        ovGrowingTextArea
        ovTaggableInput
        rows="1"
        [attr.dir]="hasText() ? 'auto' : null"
        [formControl]="box().control"
        [readOnly]="isSending()"
        [placeholder]="placeholder() | translate"
        [attr.aria-label]="placeholder() | translate"
        (tagChanges)="box().noteTags($event)"
      ></textarea>
    </div>
    <button
      type="button"
      [attr.aria-label]="'ACTIVITY_FEED_POST_PAGE_POST' | translate"
      [disabled]="!hasText() || isSending()"
      (click)="send()"
    >
      @if (showsButtonText()) {
        {{ 'ACTIVITY_FEED_POST_PAGE_POST' | translate }}
      } @else {
        <ov-icon name="send" />
      }
    </button>
  `,
  styleUrl: './activity-feed-new-comment.component.scss',
})
export class ActivityFeedNewCommentComponent {
  private readonly tagging = inject(TaggingService);
  private readonly writes = inject(RunningWritesService);

  readonly loggedInUser = input.required<AuthenticatedPerson>();
  /** The key of its write, which names what it answers: each post and comment has a draft of its own. */
  readonly subject = input.required<string>();
  /** A translation key. */
  readonly placeholder = input('ACTIVITY_FEED_NEW_COMMENT_PLACEHOLDER');
  readonly showsButtonText = input(false);
  readonly submitComment = output<CommentDraft>();

  private readonly field = viewChild.required<ElementRef<HTMLElement>>('field');
  protected readonly box = injectMessageBox(() => this.subject()).box;
  protected readonly hasText = computed(() => !!this.box().text().trim());
  protected readonly isSending = computed(() => this.writes.isRunning(this.subject()));

  focus(): void {
    this.field().nativeElement.focus();
  }

  protected send(): void {
    const box = this.box();
    const text = this.tagging.transformTextToHtml(box.text(), box.getTags()).replaceAll('\n', '<br>');
    // The button is about to be disabled, and would lose the keyboard's place.
    this.focus();
    this.submitComment.emit({ text, onSent: () => box.control.reset() });
  }
}
