/*
 * Shows the row of action buttons for a list of notes and passes clicks on as events. It holds no
 * state of its own: what is running, ticked or in delete mode comes in through inputs, and the
 * parent changes those in answer to the outputs.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-notes-list-actions',
  imports: [IconComponent, IonButton, IonSpinner, TranslatePipe],
  templateUrl: './notes-list-actions.component.html',
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0.25rem;
      justify-content: space-evenly;
    }

    ion-button {
      margin: 0;
    }

    [fill='clear'] {
      --color: var(--notes-action-color, var(--ov-primary-color));
    }

    [aria-disabled='true'] {
      opacity: 0.5;
    }

    ion-spinner {
      inline-size: 1.5rem;
      margin-inline-end: 0.5rem;
      block-size: 1.5rem;
    }

    // With large text, three rows of buttons would hide the list. Their names stay for screen readers.
    @container (width < 15rem) {
      span {
        font-size: 0;
      }

      ion-button [slot='start'] {
        margin-inline: 0;
      }

      ion-button:has(span) {
        --padding-start: 0.5rem;
        --padding-end: 0.5rem;
      }
    }
  `,
})
export class NotesListActionsComponent {
  /**
   * These flags start as false, so a parent that binds none of them gets a row with nothing
   * running, no notes and no ticks.
   */
  readonly creatingNote = input(false);
  readonly emailingNotes = input(false);
  readonly hasNotes = input(false);
  readonly hasTicks = input(false);
  readonly deleteMode = input(false);
  /**
   * Starting, cancelling and confirming are separate events because the parent holds the delete
   * mode and asks the user before it deletes.
   */
  readonly startDelete = output();
  readonly cancelDelete = output();
  readonly confirmDelete = output();
  readonly createNote = output();
  readonly emailNotes = output();
}
