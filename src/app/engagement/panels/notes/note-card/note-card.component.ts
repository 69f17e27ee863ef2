/*
 * Draws one note with its date, title and text, and a button to delete it. The text is a single
 * template placed in one of two rows: a label with a checkbox while notes are being selected, or
 * else a button. The card changes nothing itself and only tells its parent what was pressed.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Note } from '@engagement/notes/notes.models';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';

@Component({
  selector: 'ov-note-card',
  imports: [DateFormatPipe, IconComponent, IonButton, NgTemplateOutlet, TranslatePipe],
  template: `
    @let deleteLabel = 'NOTES_PANEL_DELETE_ACTION_LABEL' | translate;
    @if (showCheckbox()) {
      <label class="row">
        <span class="ov-visually-hidden">{{ deleteLabel }}</span>
        <input type="checkbox" [checked]="selected()" (change)="noteClicked.emit()" />
        <ng-container [ngTemplateOutlet]="text" />
      </label>
    } @else {
      <button
        type="button"
        class="row"
        [attr.cdkFocusInitial]="isCurrent() ? '' : null"
        (click)="noteClicked.emit()"
      >
        <ng-container [ngTemplateOutlet]="text" />
      </button>
    }
    <ion-button
      fill="clear"
      [attr.aria-label]="deleteLabel"
      [attr.aria-description]="note().title"
      (click)="deleteNote.emit()"
    >
      <ov-icon slot="icon-only" outlined name="delete" />
    </ion-button>

    <ng-template #text>
      <span class="text">
        <time dir="auto">{{ note().created | dateFormat: 'longDate' }}</time>
        <strong dir="auto">{{ note().title }}</strong>
        @if (note().body; as body) {
          <span class="body" dir="auto">{{ body }}</span>
        }
      </span>
    </ng-template>
  `,
  styleUrl: './note-card.component.scss',
})
export class NoteCardComponent {
  /**
   * The title also describes the delete button, whose label is the same on each card.
   */
  readonly note = input.required<Note>();
  /** It was open in the editor, from which the keyboard comes back to it. */
  readonly isCurrent = input(false);
  /**
   * Has an effect only together with showCheckbox. The parent must update it after noteClicked, as
   * the card doesn't remember the tick.
   */
  readonly selected = input(false);
  readonly showCheckbox = input(false);
  /**
   * Stands for ticking as well as for opening; the parent tells them apart by the mode it has set.
   * It carries no note.
   */
  readonly noteClicked = output();
  readonly deleteNote = output();
}
