/*
 * Lays documents out in two columns, or in one up to a width of 576px. An item's click comes
 * without a value, so the loop adds its document before the event goes on.
 */
import { Component, input, output } from '@angular/core';
import { Document } from '@ui/media/documents-list/documents.models';
import { SessionDocumentsItemComponent } from './session-documents-item.component';

@Component({
  selector: 'ov-session-documents-list',
  imports: [SessionDocumentsItemComponent],
  template: `
    @for (document of documents(); track document.id) {
      <ov-session-documents-item
        role="listitem"
        [document]="document"
        (documentClicked)="goToDocument.emit(document)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 0.75rem;

      @media (width <= 576px) {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
  host: { role: 'list' },
})
export class SessionDocumentsListComponent {
  /**
   * Rows are tracked by id, so ids must be unique.
   */
  readonly documents = input.required<Document[]>();
  readonly goToDocument = output<Document>();
}
