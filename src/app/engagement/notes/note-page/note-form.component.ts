/*
 * Binds a title and a text to the note's draft in both directions. An effect fills the fields from
 * the draft, or from the note if there is none, and every change in the fields is written back to
 * the draft. The filling emits no event, so merely showing a note creates no draft. Submitting
 * only emits the values: the draft is not cleared here, and text whose saving fails is still in
 * it.
 */
import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { DraftsService } from '@core/store/drafts.service';
import { focusWrongField } from '@ui/forms/focus-wrong-field';
import { FormControlErrorComponent } from '@ui/forms/form-control-error/form-control-error.component';
import { GrowingTextAreaDirective } from '@ui/text-areas/growing-text-area.directive';
import { getNoteDraft, showNoteText } from '../note-draft';
import { Note } from '../notes.models';

/** Shows what is written in the note and not yet saved, or else what the note says. */
@Component({
  selector: 'ov-note-form',
  imports: [
    FormControlErrorComponent,
    GrowingTextAreaDirective,
    IonButton,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <form [formGroup]="form" (ngSubmit)="submit()">
      <div>
        <label>
          {{ 'NOTES_GENERAL_TITLE' | translate }}
          <input formControlName="title" dir="auto" required [readOnly]="submittingNote()" />
        </label>
        <ov-form-control-error controlName="title" />
      </div>
      <label>
        {{ 'NOTES_PLACEHOLDER' | translate }}
        <textarea
          #text
          ovGrowingTextArea
          formControlName="text"
          dir="auto"
          rows="10"
          [readOnly]="submittingNote()"
        ></textarea>
      </label>
      <ng-content />
      <ion-button type="submit" expand="block" [disabled]="submittingNote() || uploadingImage()">
        {{ 'NOTES_SAVE' | translate }}
      </ion-button>
    </form>
  `,
  styleUrl: './note-form.component.scss',
})
export class NoteFormComponent {
  private readonly drafts = inject(DraftsService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly noteId = input.required<number>();
  readonly note = input<Note>();
  readonly submittingNote = input(false);
  /** Saving leaves the page, which would end the upload. */
  readonly uploadingImage = input(false);
  readonly submitNote = output<{ title: string; text: string }>();

  /**
   * The field `text` holds what notes and drafts call `body`, so the names are changed in both
   * directions.
   */
  protected readonly form = inject(NonNullableFormBuilder).group({
    title: ['', Validators.required],
    text: '',
  });

  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');
  /**
   * Follows the id, so that a form reused for another note moves to that note's draft.
   */
  private readonly draft = computed(() => getNoteDraft(this.drafts, this.noteId()));

  constructor() {
    effect(() => {
      // The draft itself is tracked but its value is not, or each letter typed would run the
      // effect again. If the note changes while "abc" is being written, "abc" still wins.
      const { title, body } = untracked(this.draft().value) ?? this.note() ?? {};
      showNoteText(this.form.controls.title, title ?? '');
      showNoteText(this.form.controls.text, body ?? '');
    });
    // A new one has its title already. What somebody has written or photographed is read first.
    afterNextRender(() => {
      // Runs once after the first render, when the text area exists. A note that is still
      // undefined counts as empty, and one that arrives later does not move the focus.
      const { body, images } = this.note() ?? {};
      if (!body && !images?.length) this.text().nativeElement.focus();
    });
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      // The raw value has both fields in its type, where `value` would make them optional.
      const { title, text } = this.form.getRawValue();
      this.draft().value.set({ title, body: text });
    });
  }

  protected submit(): void {
    // An empty title leads to the field at fault instead of a save. While a save is running, a
    // further submit does nothing.
    if (this.form.invalid) focusWrongField(this.host);
    else if (!this.submittingNote()) this.submitNote.emit(this.form.getRawValue());
  }
}
