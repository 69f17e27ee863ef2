/*
 * Draws one document as a button with its name and a picture or icon, and tells the parent of a
 * click. The document's icon_toggle decides: 'img' shows the thumbnail if there is one, 'icon' an
 * icon chosen by mimetype, and other values leave that place empty.
 */
import { Component, input, output } from '@angular/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { Document } from '@ui/media/documents-list/documents.models';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { MimetypeIconPipe } from '@ui/pipes/mimetype-icon.pipe';

@Component({
  selector: 'ov-session-documents-item',
  imports: [IconComponent, ImageDimensionsPipe, MimetypeIconPipe],
  template: `
    @if (document(); as document) {
      <button type="button" (click)="documentClicked.emit()">
        <span class="icon">
          @if (document.icon_toggle === 'img') {
            @if (document.thumbnail; as thumbnail) {
              <img [src]="thumbnail | imageDimensions: 56" alt="{{ document.name }}" />
            }
          } @else if (document.icon_toggle === 'icon') {
            <ov-icon [name]="document.mimetype | mimetypeIcon" />
          }
        </span>
        <span class="name">{{ document.name }}</span>
      </button>
    }
  `,
  styleUrl: './session-documents-item.component.scss',
})
export class SessionDocumentsItemComponent {
  /**
   * Nothing is drawn while this is undefined.
   */
  readonly document = input<Document>();
  /**
   * Carries no value: the parent knows which document it passed in.
   */
  readonly documentClicked = output<void>();
}
