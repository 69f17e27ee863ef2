import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { guardDraft } from '@core/dialogs/guard-draft';
import { DraftsService, DraftValue } from '@core/store/drafts.service';
import { TaggedPerson } from '@engagement/mentions/tagged-person';
import { TaggingService } from '@engagement/mentions/tagging.service';
import { RichTextEditorComponent } from '@ui/rich-text-editor/rich-text-editor.component';
import { RichTextToolbarComponent } from '@ui/rich-text-editor/rich-text-toolbar.component';
import { MAX_POST_LENGTH } from '../activity-feed.models';
import { CharacterCounterComponent } from './character-counter.component';
import { RichTextTaggableInputDirective } from './rich-text-taggable-input.directive';

/** The one photo or video of a post, once it is uploaded. */
export interface PostAttachment {
  photo?: string;
  video?: number;
  /** Of the video's file on this device. */
  videoUrl?: string;
}

interface PostDraft {
  text: string;
  tags: TaggedPerson[];
  attachment?: PostAttachment;
}

export interface SubmittedPost {
  /** With its mentions marked. */
  text: string;
  onSent: () => void;
}

/** The inside of the dialogs in which a post is written. Its content stands below the text, or in the `footer`. */
@Component({
  selector: 'ov-activity-feed-post-editor',
  imports: [
    CharacterCounterComponent,
    FormsModule,
    IonButton,
    RichTextEditorComponent,
    RichTextTaggableInputDirective,
    RichTextToolbarComponent,
    TranslatePipe,
  ],
  templateUrl: './activity-feed-post-editor.component.html',
  styleUrl: './activity-feed-post-editor.component.scss',
})
export class ActivityFeedPostEditorComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly drafts = inject(DraftsService);
  private readonly tagging = inject(TaggingService);

  /** Translation keys. */
  readonly heading = input.required<string>();
  readonly cancelLabel = input.required<string>();
  readonly submitLabel = input.required<string>();
  /** What the post is: it is found again under this, until it is sent or cancelled. */
  readonly subject = input.required<string>();
  /** HTML, and who is mentioned in it. */
  readonly initialText = input('');
  readonly existingTags = input<TaggedPerson[]>([]);
  readonly isUploading = input(false);
  /** The text is locked meanwhile: what is typed now would not be sent. */
  readonly isSending = input(false);

  readonly cancelled = output();
  readonly submitted = output<SubmittedPost>();

  private readonly field = viewChild.required(RichTextEditorComponent);
  private readonly isShown = signal(false);
  /** Mentions are plain names while they are edited, and their markup doesn't count. */
  private readonly startText = computed(() => this.initialText().replaceAll(/<\/?ov-tag[^>]*>/g, ''));

  protected readonly maxLength = MAX_POST_LENGTH;
  /** Named after its first text too: a check-in that was begun doesn't turn up in an empty post. */
  private readonly draft = computed(
    () => this.drafts.get(`${this.subject()}-${this.initialText()}`, () => new DraftValue<PostDraft>()).value,
  );
  protected readonly text = computed(() => this.draft()()?.text ?? this.startText());
  protected readonly tags = computed(() => this.draft()()?.tags ?? this.existingTags());
  readonly attachment = computed(() => this.draft()()?.attachment);
  protected readonly isTooLong = computed(() => this.text().length > MAX_POST_LENGTH);
  protected readonly canSubmit = computed(
    () =>
      (!!this.text() || !!this.attachment()) && !this.isTooLong() && !this.isUploading() && !this.isSending(),
  );

  constructor() {
    afterNextRender(() => {
      this.host.closest('ion-modal')?.addEventListener('ionModalDidPresent', () => this.isShown.set(true));
    });
    // The editor is loaded while the dialog opens; either may be first.
    effect(() => {
      if (this.isShown()) this.field().focus();
    });
    guardDraft(() => !!this.draft()() || this.isUploading());
  }

  write(changes: Partial<PostDraft>): void {
    const draft = { text: this.text(), tags: this.tags(), attachment: this.attachment(), ...changes };
    this.draft().set(draft.text === this.startText() && !draft.attachment ? undefined : draft);
  }

  protected cancel(): void {
    this.draft().set(undefined);
    this.cancelled.emit();
  }

  protected submit(): void {
    const draft = this.draft();
    const text = this.tagging.transformDataToHtml(this.text(), this.tags());
    this.submitted.emit({ text, onSent: () => draft.set(undefined) });
  }
}
