import { Component, ElementRef, input, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { StaggerFadeDirective } from '@ui/directives/stagger-fade.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { Video } from '../../video.models';
import { VideoCardComponent } from '../card/video-card.component';
import { LibraryPaginationStore } from '../library-pagination.store';
import { HorizontalScrollDirective, scrollAlong } from './horizontal-scroll.directive';

/**
 * A row of videos that scrolls sideways and grows at its end. Its heading is placed inside the element; with
 * the class `beside` it stands before the row where there is room.
 */
@Component({
  selector: 'ov-video-card-group',
  imports: [
    HorizontalScrollDirective,
    IconComponent,
    InfiniteScrollDirective,
    IonButton,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    StaggerFadeDirective,
    TranslatePipe,
    VideoCardComponent,
  ],
  templateUrl: './video-card-group.component.html',
  styleUrl: './video-card-group.component.scss',
})
export class VideoCardGroupComponent {
  readonly store = input.required<LibraryPaginationStore<Video>>();
  /** Those of the store's that are to show. */
  readonly videos = input.required<Video[]>();
  /** The text of its heading. */
  readonly heading = input<string>();
  /** In pixels. */
  readonly cardWidth = input(150);
  /** The mouse wheel moves the row instead of the page. */
  readonly turnsWheel = input(false);

  private readonly row = viewChild<ElementRef<HTMLElement>>('row');

  protected move(direction: 1 | -1): void {
    const row = this.row()?.nativeElement;
    if (row) scrollAlong(row, (direction * row.clientWidth) / 2);
  }
}
