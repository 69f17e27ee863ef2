/*
 * Renders the other version of a note with a button for each choice, and leaves acting on the
 * choice to the parent. As an alert it is announced by screen readers, and it scrolls itself into
 * view. The quoted text keeps its line breaks and scrolls within a limited height, and its
 * `tabindex` lets the keyboard reach it.
 */
import { afterRenderEffect, Component, ElementRef, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Note } from './notes.models';

/** Shows what a note says since it was changed on another device, and asks which text shall stay. */
@Component({
  selector: 'ov-newer-note',
  imports: [IonButton, TranslatePipe],
  template: `
    <p>{{ 'NOTES_CHANGED_ELSEWHERE' | translate }}</p>
    <blockquote dir="auto" tabindex="0">
      <strong>{{ note().title }}</strong>
      {{ note().body }}
    </blockquote>
    <div>
      <ion-button fill="outline" size="small" (click)="keepsOwn.emit(false)">
        {{ 'NOTES_USE_NEWER' | translate }}
      </ion-button>
      <ion-button fill="outline" size="small" (click)="keepsOwn.emit(true)">
        {{ 'NOTES_KEEP_OWN' | translate }}
      </ion-button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: 0.75rem;
      border: 1px solid var(--ov-warn-color);
      border-radius: var(--ov-radius-small);
    }

    p {
      margin: 0;
    }

    blockquote {
      max-block-size: 10rem;
      margin: 0.5rem 0;
      overflow: auto;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }

    strong {
      display: block;
    }
  `,
  host: { role: 'alert' },
})
export class NewerNoteComponent {
  readonly note = input.required<Note>();
  /**
   * True keeps the person's own text, false takes the newer one shown here.
   */
  readonly keepsOwn = output<boolean>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // A long note's "Save" lies far below.
    afterRenderEffect(() => {
      // Read only to make the effect depend on it, so that a further change scrolls here again.
      this.note();
      // With "nearest", nothing moves if the box is in view already.
      host.scrollIntoView({ block: 'nearest' });
    });
  }
}
