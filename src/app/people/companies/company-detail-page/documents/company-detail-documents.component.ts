/*
 * Lists a company's documents as buttons and emits the document whose button is clicked. The
 * documents input feeds a computed list of rows, which pairs each document with an icon name
 * derived from its MIME type. The template then shows that icon, the thumbnail or neither,
 * depending on the document's icon_toggle.
 */
import { Component, computed, input, output } from '@angular/core';
import { SvgIconComponent } from '@ui/frame/icon/svg-icon.component';
import { Document } from '@ui/media/documents-list/documents.models';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';

/** The drawings, each named as a word of its documents' MIME type. */
const DocumentIconKind = {
  Excel: 'excel',
  Image: 'image',
  PDF: 'pdf',
  Powerpoint: 'powerpoint',
  Document: 'document',
} as const;

/**
 * With icon_toggle 'img' but no thumbnail, the button shows the name alone.
 */
@Component({
  selector: 'ov-company-detail-documents',
  imports: [ImageDimensionsPipe, SvgIconComponent],
  template: `
    @for (row of rows(); track $index) {
      @let document = row.document;
      <button type="button" (click)="documentOpen.emit(document)">
        @if (document.icon_toggle === 'icon') {
          <ov-svg-icon [name]="row.icon" />
        } @else if (document.icon_toggle === 'img' && document.thumbnail) {
          <img alt="" [src]="document.thumbnail | imageDimensions: 56" />
        }
        {{ document.name }}
      </button>
    }
  `,
  styleUrl: './company-detail-documents.component.scss',
})
export class CompanyDetailDocumentsComponent {
  readonly documents = input.required<Document[]>();
  readonly documentOpen = output<Document>();

  protected readonly rows = computed(() =>
    this.documents().map((document) => ({ document, icon: getIcon(document.mimetype ?? '') })),
  );
}

function getIcon(mimetype: string): string {
  if (/document|word|text/.test(mimetype)) return DocumentIconKind.Document;
  // 'application/pdf' contains 'pdf' and gets that icon. A missing MIME type arrives as an empty
  // string, contains no kind and ends up as Document.
  return Object.values(DocumentIconKind).find((icon) => mimetype.includes(icon)) ?? DocumentIconKind.Document;
}
