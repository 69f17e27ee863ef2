import { Component, inject, input, OnInit, output } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { FormControlErrorComponent } from '@auth/forms/form-control-error/form-control-error.component';

/** Begins with the given title and text, and doesn't follow them: a reload takes nothing typed away. */
@Component({
  selector: 'ov-note-form',
  imports: [FormControlErrorComponent, IonButton, ReactiveFormsModule, TranslatePipe],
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
        <textarea formControlName="text" dir="auto" [readOnly]="submittingNote()"></textarea>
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
  readonly title = input<string | null>();
  readonly text = input<string | null>();
  readonly submittingNote = input(false);
  /** Saving leaves the page, which would end the upload. */
  readonly uploadingImage = input(false);
  readonly submitNote = output<{ title: string; text: string }>();

  protected readonly form = inject(NonNullableFormBuilder).group({
    title: ['', Validators.required],
    text: '',
  });

  ngOnInit(): void {
    this.form.setValue({ title: this.title() ?? '', text: this.text() ?? '' });
  }

  protected submit(): void {
    if (this.form.valid && !this.submittingNote()) this.submitNote.emit(this.form.getRawValue());
  }
}
