/*
 * Edits one note, new or existing, through a form for title and text and a separate list of
 * images. Each change is copied into the store's draft, from which the editor is filled again in
 * preference to the note. From there three ways lead on: autosave sends an existing note after a
 * pause, save sends it and closes on the answer, and leave closes at once or asks first.
 */
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, finalize, startWith, tap } from 'rxjs';
import { EnumValue } from '@core/api-model/enum';
import { DialogService } from '@core/dialogs/dialog.service';
import { showNoteText } from '@engagement/notes/note-draft';
import { NoteImagesComponent } from '@engagement/notes/note-images/note-images.component';
import { Note, NoteContent } from '@engagement/notes/notes.models';
import { focusWrongField } from '@ui/forms/focus-wrong-field';
import { FormControlErrorComponent } from '@ui/forms/form-control-error/form-control-error.component';
import { GrowingTextAreaDirective } from '@ui/text-areas/growing-text-area.directive';
import {
  NotesPanelAction,
  NotesPanelActionsComponent,
} from '../notes-panel-actions/notes-panel-actions.component';
import { NotesPanelStoreService } from '../notes-panel-store.service';

/**
 * Counted from the last change of the form, as each further one starts the pause again.
 */
const AUTOSAVE_PAUSE = 5000;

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
    NoteImagesComponent,
    NotesPanelActionsComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  templateUrl: './notes-panel-detail.component.html',
  styleUrl: './notes-panel-detail.component.scss',
})
export class NotesPanelDetailComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly dialogs = inject(DialogService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly store = inject(NotesPanelStoreService);

  /** None for a new one. */
  readonly note = input<Note>();

  protected readonly form = inject(NonNullableFormBuilder).group({
    title: ['', [Validators.required, Validators.maxLength(128)]],
    body: '',
  });
  /**
   * The draft goes before the note. Its list may be empty and still counts, so removing the last
   * image doesn't bring back those of the note.
   */
  protected readonly images = computed(() => this.store.draft().value()?.images ?? this.note()?.images ?? []);
  protected readonly UploadStatus = ImageUploadStatus;
  protected readonly uploadStatus = signal<ImageUploadStatus>(ImageUploadStatus.Idle);
  protected readonly imageUploading = computed(() => this.uploadStatus() === ImageUploadStatus.Uploading);
  /**
   * Set by the first change and not reset. A draft left unsent from before enables saving without
   * it.
   */
  private readonly isChanged = signal(false);
  /** Save was pressed, and the editor closes with the answer. */
  protected readonly isClosing = signal(false);

  protected readonly editNoteActions: NotesPanelAction[] = [
    {
      icon: 'keyboard_backspace',
      label: 'NOTES_PANEL_BACK_ACTION_LABEL',
      action: () => this.leave(),
    },
    {
      icon: 'check_circle',
      label: 'NOTES_PANEL_SAVE_ACTION_LABEL',
      action: () => this.save(),
      isDisabled: () => !this.isChanged() && !this.store.draft().isUnsent(),
      isInProgress: () => this.imageUploading() || this.isClosing(),
    },
    {
      icon: 'delete_outline',
      label: 'NOTES_PANEL_DELETE_ACTION_LABEL',
      // The assertion holds because the button is disabled while there is no note.
      action: () => this.store.deleteNotes([this.note()!.id]),
      isDisabled: () => !this.note(),
    },
  ];

  constructor() {
    // Before the browser tells screen readers that nothing has the keyboard: they would miss the field.
    afterNextRender(() => {
      // Takes the focus only for a new note, and only if nothing else on the page has it.
      if (!this.note() && document.activeElement === document.body) this.host.querySelector('input')?.focus();
    });
    effect(() => {
      // The draft is read untracked because typing writes to it, and each key would otherwise run
      // this effect and fill the form again. The note is followed only while the draft has no
      // value.
      const { title, body } = untracked(this.store.draft().value) ?? this.note() ?? {};
      showNoteText(this.form.controls.title, title ?? '');
      showNoteText(this.form.controls.body, body ?? '');
    });
    // The starting value is added after the tap, so it begins the first pause without itself
    // marking the note as changed.
    this.form.valueChanges
      .pipe(
        tap(() => this.keep()),
        // What comes back with the editor is saved like anything that is typed.
        startWith(undefined),
        debounceTime(AUTOSAVE_PAUSE),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.autosave());
  }

  protected addImage(url: string): void {
    this.uploadStatus.set(ImageUploadStatus.Success);
    // Images are no part of the form, so valueChanges doesn't report them and they are put into
    // the draft here.
    this.keep([...this.images(), url]);
  }

  protected removeImage(url: string): void {
    this.keep(this.images().filter((image) => image !== url));
  }

  /**
   * Brings form and images together in the draft and returns the same content for sending. Without
   * an argument the images stay as they are.
   */
  private keep(images = this.images()): NoteContent {
    const content = { ...this.form.getRawValue(), images };
    this.store.draft().value.set(content);
    this.isChanged.set(true);
    return content;
  }

  private autosave(): void {
    // A new note is not saved by itself, and while save is running a second request would only
    // compete with it.
    const isDue = this.note() && this.store.draft().isUnsent() && !this.isClosing();
    // Validation comes last because it marks the fields as touched, which should not happen when
    // nothing is due.
    if (isDue && this.validate()) this.store.saveProgress(this.keep());
  }

  /** Saves what was written in a note; a new one, or one without a title, is given up after a question. */
  private leave(): void {
    const draft = this.store.draft();
    // In the first two cases autosave finds nothing due and the editor just closes. In the third,
    // an existing note with a valid form, it sends what is unsent before closing.
    if (this.isClosing() || !draft.isUnsent() || (this.note() && this.form.valid)) {
      this.autosave();
      return this.store.clearNote();
    }
    this.dialogs.showConfirm({ destructive: true }).subscribe(() => {
      // The draft must go as well, since the editor would prefer it to the note when filled again.
      draft.value.set(undefined);
      this.store.clearNote();
    });
  }

  private save(): void {
    if (this.isClosing()) return;
    if (!this.validate()) return focusWrongField(this.host);
    // Set before the request starts, so that autosave and a second press are held off meanwhile.
    // However the save ends, finalize lifts it; the editor closes only with a saved note.
    this.isClosing.set(true);
    this.store
      .saveNote(this.keep())
      .pipe(
        finalize(() => this.isClosing.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((saved) => this.store.clearNote(saved));
  }

  /**
   * Marks the fields as touched too, so that errors can show in fields nobody has entered. An
   * empty title fails, as does one of 129 characters.
   */
  private validate(): boolean {
    this.form.markAllAsTouched();
    return this.form.valid;
  }
}
