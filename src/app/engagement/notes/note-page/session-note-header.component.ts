import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { NoteSubjectComponent } from '../note-subject.component';
import { Note, NoteType } from '../notes.models';

@Component({
  selector: 'ov-session-note-header',
  imports: [IconComponent, IonButton, NoteSubjectComponent, TranslatePipe],
  template: `
    <span class="badge"><ov-icon [name]="sessionId() ? 'event_note' : 'note'" /></span>
    <div>
      <small>{{ 'AGENDA_SESSION_NOTES_TAB_EDITING_HEADER_LABEL' | translate }}</small>
      <h1>{{ note().title || ('AGENDA_SESSION_NOTES_TAB_NEW_HEADER' | translate) }}</h1>
      @if (note().content_object; as subject) {
        <ov-note-subject [subject]="subject" />
      }
    </div>
    @if (sessionId(); as sessionId) {
      <ion-button
        fill="clear"
        [attr.aria-label]="'NOTES_AGENDA' | translate"
        (click)="selectSession.emit(sessionId)"
      >
        <ov-icon slot="icon-only" name="arrow_forward" />
      </ion-button>
    }
  `,
  styleUrl: './session-note-header.component.scss',
})
export class SessionNoteHeaderComponent {
  readonly note = input.required<Note>();
  readonly selectSession = output<number>();

  /**
   * A session note with `object_id` 12 gives 12, and its button emits 12. Any other type gives
   * null, which means the plain icon and no button.
   */
  protected readonly sessionId = computed(() =>
    this.note().content_type === NoteType.session ? this.note().object_id : null,
  );
}
