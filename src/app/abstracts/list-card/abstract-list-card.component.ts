/*
 * Carries one submission into the card and hands the same one out again when it is chosen. What
 * happens then is up to the list; the card only keeps track of its thumbnail.
 */
import { Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { CountComponent } from '@ui/metrics/count.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { TagListComponent } from '@ui/tags/tag-list/tag-list.component';
import { AbstractsModuleData, AbstractSubmission } from '../abstracts.models';
import { ConcatMapPipe } from './concat-map.pipe';

/** It takes its shape from the list's layout, which is given as its class. */
@Component({
  selector: 'ov-abstract-list-card',
  imports: [
    ConcatMapPipe,
    CountComponent,
    IconComponent,
    ImageDimensionsPipe,
    PersonIconComponent,
    TagListComponent,
    TranslatePipe,
  ],
  templateUrl: './abstract-list-card.component.html',
  styleUrl: './abstract-list-card.component.scss',
})
export class AbstractListCardComponent {
  readonly submission = input.required<AbstractSubmission>();
  /**
   * May be missing while the module is still being loaded; the card must do without its settings
   * then.
   */
  readonly module = input<AbstractsModuleData>();
  readonly clicked = output<AbstractSubmission>();

  /**
   * One value instead of two flags, so the picture can't count as loaded and failed at once.
   */
  protected readonly thumbnail = signal<'loading' | 'loaded' | 'failed'>('loading');
}
