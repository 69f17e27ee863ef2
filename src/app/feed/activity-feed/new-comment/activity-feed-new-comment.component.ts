/*
 * Draws the field and the button with which a comment or a reply is written. The text lives in the
 * message box of the current subject, and the same subject is the key under which a running write
 * is looked up, so the draft and the sending state change together when the parent passes another
 * one. Typing reaches the box through its form control, mentions through noteTags. Sending only
 * emits an event without the text; what follows is up to the parent.
 */
import { Component, computed, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { RunningWritesService } from '@core/store/running-writes.service';
import { TaggableInputDirective } from '@engagement/mentions/taggable-input.directive';
import { injectMessageBox } from '@engagement/messages/inject-message-box';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { GrowingTextAreaDirective } from '@ui/text-areas/growing-text-area.directive';

/**
 * The field has a direction of its own only while it has text. An empty one with "auto" would
 * count as left-to-right, and so would its placeholder, even on a right-to-left page.
 */
@Component({
  selector: 'ov-activity-feed-new-comment',
  imports: [
    GrowingTextAreaDirective,
    IconComponent,
    IonSpinner,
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
        [placeholder]="placeholder() | translate"
        [attr.aria-label]="placeholder() | translate"
        [attr.aria-description]="gist()"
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
        <span>{{ 'ACTIVITY_FEED_POST_PAGE_POST' | translate }}</span>
      } @else {
        <ov-icon name="send" />
      }
      @if (isSending()) {
        <ion-spinner aria-hidden="true" />
      }
    </button>
  `,
  styleUrl: './activity-feed-new-comment.component.scss',
  host: { '(mousedown)': 'keepFocus($event)' },
})
export class ActivityFeedNewCommentComponent {
  private readonly writes = inject(RunningWritesService);

  readonly loggedInUser = input.required<AuthenticatedPerson>();
  /** The key of its write, which names what it answers: each post and comment has a draft of its own. */
  readonly subject = input.required<string>();
  /** Of what it answers. */
  readonly gist = input.required<string>();
  /** A translation key. */
  readonly placeholder = input('ACTIVITY_FEED_NEW_COMMENT_PLACEHOLDER');
  readonly showsButtonText = input(false);
  readonly submitComment = output();

  private readonly field = viewChild.required<ElementRef<HTMLElement>>('field');
  /**
   * The subject is passed as a function because a required input can't be read yet while the
   * fields are initialised.
   */
  protected readonly box = injectMessageBox(() => this.subject()).box;
  /**
   * Spaces and line breaks alone don't count as text, so they leave the button disabled.
   */
  protected readonly hasText = computed(() => !!this.box().text().trim());
  protected readonly isSending = computed(() => this.writes.isRunning(this.subject()));

  /**
   * Public for the post page, which moves the focus here when somebody answers. It throws before
   * the view exists, as the field is a required child.
   */
  focus(): void {
    this.field().nativeElement.focus();
  }

  /** Who presses while the button is disabled goes on typing. */
  protected keepFocus(event: Event): void {
    // Without its default, a mousedown doesn't move the focus. The field itself is left out, or a
    // press could no longer place the cursor or select text in it.
    if (event.target !== this.field().nativeElement) event.preventDefault();
  }

  protected send(): void {
    // The button is about to be disabled, and would lose the keyboard's place.
    this.focus();
    this.submitComment.emit();
  }
}
