import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { TaggedPerson, TaggingService } from '@engagement/mentions/tagging.service';
import { RichTextEditorComponent } from '@ui/rich-text-editor/rich-text-editor.component';
import { RichTextToolbarComponent } from '@ui/rich-text-editor/rich-text-toolbar.component';
import { MAX_POST_LENGTH } from '../activity-feed.models';
import { CharacterCounterComponent } from './character-counter.component';
import { RichTextTaggableInputDirective } from './rich-text-taggable-input.directive';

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
  templateUrl: './post-editor.component.html',
  styleUrl: './post-editor.component.scss',
})
export class ActivityFeedPostEditorComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly tagging = inject(TaggingService);

  /** Translation keys. */
  readonly heading = input.required<string>();
  readonly cancelLabel = input.required<string>();
  readonly submitLabel = input.required<string>();
  /** HTML, and who is mentioned in it. */
  readonly initialText = input('');
  readonly existingTags = input<TaggedPerson[]>([]);
  /** With one, the text may be empty. */
  readonly hasAttachment = input(false);
  readonly isBusy = input(false);

  readonly cancelled = output();
  /** The text with its mentions marked. */
  readonly submitted = output<string>();

  private readonly field = viewChild.required(RichTextEditorComponent);
  /** Once it is shown. */
  private readonly modal = signal<HTMLIonModalElement | undefined>(undefined);
  /** Mentions are plain names while they are edited, and their markup doesn't count. */
  private readonly startText = computed(() => this.initialText().replaceAll(/<\/?ov-tag[^>]*>/g, ''));

  protected readonly maxLength = MAX_POST_LENGTH;
  protected readonly text = linkedSignal(this.startText);
  protected readonly tags = linkedSignal(this.existingTags);
  protected readonly isTooLong = computed(() => this.text().length > MAX_POST_LENGTH);
  protected readonly canSubmit = computed(
    () => (!!this.text() || this.hasAttachment()) && !this.isTooLong() && !this.isBusy(),
  );

  constructor() {
    afterNextRender(() => {
      const modal = this.host.closest('ion-modal');
      modal?.addEventListener('ionModalDidPresent', () => this.modal.set(modal));
    });
    // The editor is loaded while the dialog opens; either may be first.
    effect(() => {
      if (this.modal()) this.field().focus();
    });
    // A click beside the dialog must not throw away what was written.
    effect(() => {
      const modal = this.modal();
      if (modal) modal.backdropDismiss = this.text() === this.startText() && !this.hasAttachment();
    });
  }

  protected submit(): void {
    this.submitted.emit(this.tagging.transformDataToHtml(this.text(), this.tags()));
  }
}
