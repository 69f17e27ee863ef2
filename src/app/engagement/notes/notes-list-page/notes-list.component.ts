/*
 * Renders the notes as rows that either open a note or tick it for deletion, depending on the
 * mode. The rows change nothing themselves: they emit the note's id, and the parent navigates or
 * updates the ticks, which return through the inputs. Both kinds of row share one template for
 * title and subject.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { NoteSubjectComponent } from '../note-subject.component';
import { Note, NoteType } from '../notes.models';

@Component({
  selector: 'ov-notes-list',
  imports: [IconComponent, NgTemplateOutlet, NoteSubjectComponent, TranslatePipe],
  template: `
    <ul>
      @for (note of notes(); track note.id) {
        <li [attr.data-row]="note.id">
          @if (deleteMode()) {
            <label class="row">
              <span class="ov-visually-hidden">{{ 'NOTES_PANEL_DELETE_ACTION_LABEL' | translate }}</span>
              <input
                type="checkbox"
                [checked]="notesToDelete().includes(note.id)"
                (change)="selectNoteForDelete.emit(note.id)"
              />
              <ng-container [ngTemplateOutlet]="text" />
            </label>
          } @else {
            <button type="button" class="row" (click)="selectNoteForNav.emit(note.id)">
              <span class="badge"
                ><ov-icon [name]="note.content_type === NoteType.session ? 'event_note' : 'note'"
              /></span>
              <ng-container [ngTemplateOutlet]="text" />
            </button>
          }
          <ng-template #text>
            <span>
              <strong dir="auto">{{ note.title }}</strong>
              @if (note.content_object; as subject) {
                <ov-note-subject [subject]="subject" />
              }
            </span>
          </ng-template>
        </li>
      }
    </ul>
  `,
  styleUrl: './notes-list.component.scss',
})
export class NotesListComponent {
  /**
   * Rows are tracked by `id`, so ids must be unique in here; a note replaced by a newer copy with
   * the same id keeps its row.
   */
  readonly notes = input.required<Note[]>();
  readonly deleteMode = input(false);
  /**
   * The checkboxes are drawn from this list, so the parent has to add or remove the id after each
   * `selectNoteForDelete`, for ticking as well as unticking.
   */
  readonly notesToDelete = input<number[]>([]);
  readonly selectNoteForNav = output<number>();
  readonly selectNoteForDelete = output<number>();

  /**
   * A template reaches just the members of its class, so the constant is repeated here for the
   * choice of icon.
   */
  protected readonly NoteType = NoteType;
}
