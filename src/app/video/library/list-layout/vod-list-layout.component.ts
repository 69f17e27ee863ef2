/*
 * Shows a searchable list of the library's videos, with the featured one kept apart for the
 * banner. The component provides its own store, so the rows, the search and the featured video
 * last as long as the component does. Pages and search results both arrive in the store's `rows`,
 * and `videos` works out from them what is left for the list.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { FeaturedVideoBannerComponent } from '../banner/featured-video-banner.component';
import { VideoCardGroupComponent } from '../card-group/video-card-group.component';
import { VideoPaginationStore } from '../library-pagination.store';
import { VideoLibraryModuleData } from '../vod.models';

/** The featured video, above one row of all the others. */
@Component({
  selector: 'ov-vod-list-layout',
  imports: [
    FeaturedVideoBannerComponent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    SearchBarComponent,
    TranslatePipe,
    VideoCardGroupComponent,
  ],
  providers: [VideoPaginationStore],
  templateUrl: './vod-list-layout.component.html',
  styleUrl: './vod-list-layout.component.scss',
})
export class VodListLayoutComponent {
  protected readonly store = inject(VideoPaginationStore);

  readonly moduleData = input.required<VideoLibraryModuleData>();

  protected readonly search = this.store.createAndListenToSearch();

  /** Without the banner's video, unless that is all that a search has found. */
  protected readonly videos = computed(() => {
    const rows = this.store.rows();
    // While no featured video is known, each id is compared with `undefined` and all rows stay.
    const others = rows.filter(({ id }) => id !== this.store.featured()?.id);
    // With rows 7, 8 and 9 and 7 featured, this gives 8 and 9. If a search finds just 7, the rows
    // are returned whole, or the hit would be missing from the list.
    return others.length || !this.store.searchText() ? others : rows;
  });

  constructor() {
    this.store.initialise({ page: 1, limit: 15 });
  }
}
