/*
 * Supplies the list of notes with its store and with the buttons that fit its present mode.
 * Normally these are for mailing, creating and selecting; in delete mode they are for cancelling
 * and deleting. The mode belongs to this component, while notes and selection live in the store,
 * shared with the editor.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { NoteCardComponent } from '../note-card/note-card.component';
import {
  NotesPanelAction,
  NotesPanelActionsComponent,
} from '../notes-panel-actions/notes-panel-actions.component';
import { NotesPanelStoreService } from '../notes-panel-store.service';

@Component({
  selector: 'ov-notes-panel-list',
  imports: [
    IonSkeletonText,
    LoadFailureComponent,
    NoDataComponent,
    NoteCardComponent,
    NotesPanelActionsComponent,
  ],
  templateUrl: './notes-panel-list.component.html',
  styleUrl: './notes-panel-list.component.scss',
})
export class NotesPanelListComponent {
  protected readonly store = inject(NotesPanelStoreService);

  protected readonly deleteMode = signal(false);

  /**
   * Used on its own for an empty list and within listActions otherwise. It has to be declared
   * before listActions, as fields are initialised in order.
   */
  private readonly create: NotesPanelAction = {
    icon: 'add',
    label: 'NOTES_PANEL_CREATE_ACTION_LABEL',
    action: () => this.store.editNote(),
    // With a current note the focus goes back to that note's card instead.
    takesFocus: () => !this.store.state().currentNote,
  };

  private readonly listActions: NotesPanelAction[] = [
    {
      icon: 'mail_outline',
      label: 'NOTES_PANEL_EMAIL_ACTION_LABEL',
      action: () => this.store.emailNotes(),
      isInProgress: () => this.store.isEmailing(),
    },
    this.create,
    { icon: 'check_box', label: 'NOTES_PANEL_SELECT_ACTION_LABEL', action: () => this.deleteMode.set(true) },
  ];

  private readonly deleteActions: NotesPanelAction[] = [
    { icon: 'clear', label: 'NOTES_PANEL_CANCEL_ACTION_LABEL', action: () => this.deleteMode.set(false) },
    {
      icon: 'delete_outline',
      label: 'NOTES_PANEL_DELETE_ACTION_LABEL',
      // The selection is read at the moment of the press, not when this list is built.
      action: () => this.store.deleteNotes(this.store.state().selectedNotes),
      isDisabled: () => !this.store.state().selectedNotes.length,
    },
  ];

  /**
   * Delete mode is checked first, so its buttons stay even when no notes are left. Outside it,
   * three buttons are offered if there are notes and only the one for creating if there are none.
   */
  protected readonly actions = computed(() => {
    if (this.deleteMode()) return this.deleteActions;
    return this.store.state().notes.length ? this.listActions : [this.create];
  });
}
