/*
 * Runs the page that lists a user's notes, with tabs by type and a mode for deleting several at
 * once. Notes and page state come from the store through the facade and are read as signals; what
 * the user does goes back as dispatched actions, which the effects turn into requests. Only the
 * delete mode and its ticks live in the component, so they are gone when it is destroyed.
 */
import { Component, computed, inject, OnDestroy, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NgTemplateOutlet } from '@angular/common';
import type { SegmentCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogOptions, DialogService } from '@core/dialogs/dialog.service';
import { PageTabService } from '@core/routing/page-tab.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { EMAIL_KEY, toggleId } from '../note-writes';
import { NoteType } from '../notes.models';
import { NotesFacadeService } from '../store/notes-facade.service';
import { NotesListPageActions } from '../store/notes.actions';
import { isOfType } from '../store/notes.selectors';
import { NotesListActionsComponent } from './notes-list-actions.component';
import { NotesListComponent } from './notes-list.component';

interface NotesListTab {
  noteType: NoteType;
  /** A translation key. */
  title: string;
}

/**
 * The order here is the order of the tabs, since filtering keeps it.
 */
const TABS: NotesListTab[] = [
  { noteType: NoteType.all, title: 'NOTES_ALL' },
  { noteType: NoteType.session, title: 'NOTES_SESSIONS' },
  { noteType: NoteType.general, title: 'NOTES_GENERAL' },
];

/** Everything that the signed-in person has noted in this app. */
@Component({
  selector: 'ov-notes-list-page',
  imports: [
    ContentScrollbarDirective,
    IonContent,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NgTemplateOutlet,
    NoDataComponent,
    NotesListActionsComponent,
    NotesListComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './notes-list-page.component.html',
  styleUrl: './notes-list-page.component.scss',
})
export class NotesListPageComponent implements OnDestroy {
  private readonly dialogs = inject(DialogService);
  private readonly pageTab = inject(PageTabService);
  private readonly writes = inject(RunningWritesService);
  protected readonly facade = inject(NotesFacadeService);

  /**
   * This must be a field, set before the constructor body runs: a store selection emits on
   * subscription, so the constructor can already tell whether notes are loaded. It stays undefined
   * until they are.
   */
  private readonly allNotes = toSignal(this.facade.getAllNotes());

  protected readonly actions = NotesListPageActions;
  protected readonly state = toSignal(this.facade.getNotesListPageState());
  protected readonly notes = toSignal(this.facade.getNotesListPageNotes());
  /** A session's panel may be sending them as well. */
  protected readonly isEmailing = computed(
    () => !!this.state()?.submittingEmailNotes || this.writes.isRunning(EMAIL_KEY),
  );
  /**
   * The mode and the ticks belong together: leave the mode through `endDeleteMode`, or old ticks
   * would be there when it starts again.
   */
  protected readonly deleteMode = signal(false);
  protected readonly notesToDelete = signal<number[]>([]);

  /**
   * A type without notes gets no tab. With session notes alone, the tabs are `all` and `session`;
   * with no notes, or none loaded yet, just `all`.
   */
  protected readonly tabs = computed(() =>
    TABS.filter(
      ({ noteType }) =>
        noteType === NoteType.all || this.allNotes()?.some((note) => isOfType(note, noteType)),
    ),
  );

  constructor() {
    this.facade.dispatch(NotesListPageActions.enterPage());
    // Its last note may have been deleted since.
    const tabs = this.allNotes() ? this.tabs() : TABS;
    // Before the notes are loaded, `tabs()` would hold `all` alone and a remembered tab would be
    // refused, so the full set is offered then.
    const noteType = this.pageTab.read(tabs.map((tab) => tab.noteType));
    if (noteType) this.facade.dispatch(NotesListPageActions.selectNoteType({ noteType }));
  }

  ngOnDestroy(): void {
    this.facade.dispatch(NotesListPageActions.leavePage());
  }

  protected selectTab({ detail }: SegmentCustomEvent): void {
    const noteType = detail.value as NoteType;
    // Kept for the next visit, when the constructor reads it back.
    this.pageTab.write(noteType);
    this.facade.dispatch(NotesListPageActions.selectNoteType({ noteType }));
  }

  /**
   * With 3 and 5 ticked, toggling 5 leaves 3, and toggling 8 gives 3, 5, 8.
   */
  protected toggleForDelete(noteId: number): void {
    this.notesToDelete.update((ids) => toggleId(ids, noteId));
  }

  protected endDeleteMode(): void {
    this.deleteMode.set(false);
    this.notesToDelete.set([]);
  }

  /** Without a tick, the notes that are shown: no tab deletes what it hides. */
  protected confirmDelete(): void {
    const ticked = this.notesToDelete();
    // Fixed before the question is asked, so a list that is read anew behind the dialog does not
    // change what gets deleted. Ticks 3 and 5 give those two; no ticks on a tab showing 4 and 9
    // give 4 and 9.
    const noteIds = ticked.length ? ticked : (this.notes() ?? []).map(({ id }) => id);
    this.dialogs.showConfirm({ ...this.getQuestion(), destructive: true }).subscribe(() => {
      this.facade.dispatch(NotesListPageActions.deleteNotes({ noteIds }));
      this.endDeleteMode();
    });
  }

  private getQuestion(): DialogOptions {
    // The order follows `confirmDelete`: ticks come first, and the tab matters only without them.
    // The text must name the same notes that are then deleted.
    if (this.notesToDelete().length)
      return { title: 'NOTES_DELETE_SELECTED', message: 'NOTES_DELETE_MESSAGE' };
    return this.state()?.visibleNoteType === NoteType.all
      ? { title: 'NOTES_DELETE_ALL_TITLE', message: 'NOTES_DELETE_ALL_MESSAGE' }
      : { title: 'NOTES_DELETE_ALL', message: 'NOTES_DELETE_SHOWN_MESSAGE' };
  }
}
