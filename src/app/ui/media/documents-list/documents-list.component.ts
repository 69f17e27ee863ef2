/*
 * Takes its documents from the parent and offers an output that carries one of them back. The
 * class itself neither loads nor opens a file, so what a tap leads to is up to whoever listens.
 * The host has the role of a list for screen readers.
 */
import { Component, input, output } from '@angular/core';
import { IonCard } from '@ionic/angular/ion-card';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { MimetypeIconPipe } from '@ui/pipes/mimetype-icon.pipe';
import { Document } from './documents.models';

@Component({
  selector: 'ov-documents-list',
  imports: [IconComponent, ImageDimensionsPipe, IonCard, IonItem, IonLabel, MimetypeIconPipe],
  templateUrl: './documents-list.component.html',
  styleUrl: './documents-list.component.scss',
  host: { role: 'list' },
})
export class DocumentsListComponent {
  readonly documents = input.required<Document[]>();
  readonly tapDocument = output<Document>();
}
