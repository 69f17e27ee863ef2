/*
 * Keeps two lists of the same library: its sections, and the videos that a search finds. The
 * search form belongs to the second store alone, so a search leaves the sections, and how far they
 * have been paged, as they are.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { BannerGradientDirective } from '../banner/banner-gradient.directive';
import { VideoCardComponent } from '../card/video-card.component';
import { SectionPaginationStore, VideoSearchPaginationStore } from '../library-pagination.store';
import { VideoLibraryModuleData } from '../vod.models';
import { SectionVideoCardGroupComponent } from './section-video-card-group.component';

/** A row of videos for each section; in their place, what a search finds. */
@Component({
  selector: 'ov-vod-sections-layout',
  imports: [
    BannerGradientDirective,
    InfiniteScrollDirective,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    SearchBarComponent,
    SectionVideoCardGroupComponent,
    TranslatePipe,
    VideoCardComponent,
  ],
  providers: [SectionPaginationStore, VideoSearchPaginationStore],
  templateUrl: './vod-sections-layout.component.html',
  styleUrl: './vod-sections-layout.component.scss',
})
export class VodSectionsLayoutComponent {
  protected readonly sections = inject(SectionPaginationStore);
  protected readonly hits = inject(VideoSearchPaginationStore);

  readonly moduleData = input.required<VideoLibraryModuleData>();

  protected readonly search = this.hits.createAndListenToSearch();

  constructor() {
    // Each section shown through `SectionVideoCardGroupComponent` asks for 15 videos of its own,
    // so a page of five sections can lead to five more requests.
    this.sections.initialise({ page: 1, limit: 5 });
    // Sends nothing to the server yet: while there is no search text, this store answers with an
    // empty page.
    this.hits.initialise({ page: 1, limit: 25 });
  }
}
