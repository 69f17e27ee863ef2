import { Component, computed, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, merge, of, switchMap, tap, timer } from 'rxjs';
import { FormControlErrorComponent } from '@auth/forms/form-control-error/form-control-error.component';
import { EnumValue } from '@core/api-model/enum';
import { NewerNoteComponent } from '@engagement/notes/newer-note.component';
import { NoteImagesComponent } from '@engagement/notes/note-images/note-images.component';
import { Note, WrittenNote } from '@engagement/notes/notes.models';
import { GrowingTextAreaDirective } from '@ui/text-areas/growing-text-area.directive';
import {
  NotesPanelAction,
  NotesPanelActionsComponent,
} from '../notes-panel-actions/notes-panel-actions.component';
import { NotesPanelStoreService } from '../notes-panel-store.service';

const AUTOSAVE_PAUSE = 5000;
const RETRY_PAUSE = 30_000;

const ImageUploadStatus = {
  Idle: 'idle',
  Uploading: 'uploading',
  Success: 'success',
  Failed: 'failed',
} as const;
type ImageUploadStatus = EnumValue<typeof ImageUploadStatus>;

/** The editor. It saves a note that exists by itself when the writer pauses; closing it ends that. */
@Component({
  selector: 'ov-notes-panel-detail',
  imports: [
    FormControlErrorComponent,
    GrowingTextAreaDirective,
    NewerNoteComponent,
    NoteImagesComponent,
    NotesPanelActionsComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './notes-panel-detail.component.html',
  styleUrl: './notes-panel-detail.component.scss',
  host: { '(window:online)': 'saveUnsaved()' },
})
export class NotesPanelDetailComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly store = inject(NotesPanelStoreService);

  /** None for a new one. */
  readonly note = input<Note>();

  private readonly isChanged = signal(false);

  protected readonly form = inject(NonNullableFormBuilder).group({
    title: ['', [Validators.required, Validators.maxLength(128)]],
    body: '',
  });
  /** None while they are the note's. */
  private readonly changedImages = signal<string[] | undefined>(undefined);
  protected readonly images = computed(() => this.changedImages() ?? this.note()?.images ?? []);
  protected readonly UploadStatus = ImageUploadStatus;
  protected readonly uploadStatus = signal<ImageUploadStatus>(ImageUploadStatus.Idle);
  protected readonly imageUploading = computed(() => this.uploadStatus() === ImageUploadStatus.Uploading);
  /** Save was pressed, and the editor closes with the answer. */
  protected readonly isClosing = signal(false);

  protected readonly editNoteActions: NotesPanelAction[] = [
    {
      icon: 'keyboard_backspace',
      label: 'NOTES_PANEL_BACK_ACTION_LABEL',
      action: () => this.store.clearNote(),
    },
    {
      icon: 'check_circle',
      label: 'NOTES_PANEL_SAVE_ACTION_LABEL',
      action: () => this.save(),
      isDisabled: () => !this.isChanged(),
      isInProgress: () => this.imageUploading() || this.isClosing(),
    },
    {
      icon: 'delete_outline',
      label: 'NOTES_PANEL_DELETE_ACTION_LABEL',
      action: () => this.store.deleteNotes([this.note()!.id]),
      isDisabled: () => !this.note() || this.store.isSaving(),
    },
  ];

  protected readonly draft = computed(() => this.store.getOpenDraft());

  ngOnInit(): void {
    const written = this.draft().open(this.note());
    this.show({ ...this.note(), ...written });
    this.changedImages.set(written?.images ?? undefined);
    // What comes back is saved like anything that is typed.
    merge(this.form.valueChanges, written ? of(undefined) : [])
      .pipe(
        tap(() => this.keepDraft()),
        // Nothing tells when a server is back that was down.
        switchMap(() => timer(AUTOSAVE_PAUSE, RETRY_PAUSE)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((earlierAttempts) => (earlierAttempts ? this.saveUnsaved() : this.autosave()));
  }

  /** The last attempt may have failed. */
  protected saveUnsaved(): void {
    if (this.draft().isUnsent()) this.autosave();
  }

  protected choose(newer: Note, isOwnKept: boolean): void {
    this.draft().choose(isOwnKept);
    if (isOwnKept) return this.autosave();
    this.store.takeNewer(newer);
    this.changedImages.set(undefined);
    this.show(newer);
  }

  protected addImage(url: string): void {
    this.uploadStatus.set(ImageUploadStatus.Success);
    this.changeImages([...this.images(), url]);
  }

  protected removeImage(url: string): void {
    this.changeImages(this.images().filter((image) => image !== url));
  }

  private changeImages(images: string[]): void {
    this.changedImages.set(images);
    this.keepDraft();
  }

  private keepDraft(): void {
    this.isChanged.set(true);
    this.draft().keep(this.getContent());
  }

  private autosave(): void {
    const mustWait = this.isClosing() || this.draft().newer();
    if (this.note() && !mustWait && this.validate()) this.store.saveProgress(this.getContent());
  }

  private save(): void {
    if (this.isClosing() || !this.validate()) return;
    this.isClosing.set(true);
    this.store
      .saveNote(this.getContent())
      .pipe(
        finalize(() => this.isClosing.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.store.clearNote());
  }

  private validate(): boolean {
    this.form.markAllAsTouched();
    return this.form.valid;
  }

  private getContent(): WrittenNote {
    return { ...this.form.getRawValue(), images: this.changedImages() };
  }

  private show({ title, body }: Partial<Note>): void {
    this.form.setValue({ title: title ?? '', body: body ?? '' });
  }
}
