import { Component, computed, DestroyRef, inject, input, OnInit, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { FormControlErrorComponent } from '@auth/forms/form-control-error/form-control-error.component';
import { DraftsService } from '@core/store/drafts.service';
import { GrowingTextAreaDirective } from '@ui/text-areas/growing-text-area.directive';
import { NewerNoteComponent } from '../newer-note.component';
import { getNoteDraft } from '../note-draft';
import { Note } from '../notes.models';

/** Begins with the note's title and text, and doesn't follow them: a reload takes nothing typed away. */
@Component({
  selector: 'ov-note-form',
  imports: [
    FormControlErrorComponent,
    GrowingTextAreaDirective,
    IonButton,
    NewerNoteComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <form [formGroup]="form" (ngSubmit)="submit()">
      @if (draft().newer(); as newer) {
        <ov-newer-note [note]="newer" (keepsOwn)="choose(newer, $event)" />
      }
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
export class NoteFormComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly drafts = inject(DraftsService);

  readonly noteId = input.required<number>();
  readonly note = input<Note>();
  readonly submittingNote = input(false);
  /** Saving leaves the page, which would end the upload. */
  readonly uploadingImage = input(false);
  readonly submitNote = output<{ title: string; text: string }>();

  protected readonly form = inject(NonNullableFormBuilder).group({
    title: ['', Validators.required],
    text: '',
  });

  protected readonly draft = computed(() => getNoteDraft(this.drafts, this.noteId()));

  ngOnInit(): void {
    this.show({ ...this.note(), ...this.draft().open(this.note()) });
    this.form.valueChanges.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => {
      const { title, text } = this.form.getRawValue();
      this.draft().keep({ title, body: text });
    });
  }

  protected choose(newer: Note, isOwnKept: boolean): void {
    this.draft().choose(isOwnKept);
    if (!isOwnKept) this.show(newer);
  }

  protected submit(): void {
    if (this.form.valid && !this.submittingNote()) this.submitNote.emit(this.form.getRawValue());
  }

  private show({ title, body }: Partial<Note>): void {
    this.form.setValue({ title: title ?? '', text: body ?? '' });
  }
}
