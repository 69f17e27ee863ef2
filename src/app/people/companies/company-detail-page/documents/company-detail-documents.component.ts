import { Component, computed, input, output } from '@angular/core';
import { Document } from '@content/documents/documents.models';
import { SvgIconComponent } from '@ui/frame/icon/svg-icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';

/** Drawings that are named as a word of their documents' MIME type. */
const ICONS = ['excel', 'image', 'pdf', 'powerpoint'];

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
  if (/document|word|text/.test(mimetype)) return 'document';
  return ICONS.find((icon) => mimetype.includes(icon)) ?? 'document';
}
