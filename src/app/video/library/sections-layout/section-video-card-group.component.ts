/*
 * Shows one section's videos as a group of cards. Each instance provides its own store, so
 * sections load, page and fail independently of one another.
 */
import { Component, inject, input, OnInit } from '@angular/core';
import { VideoCardGroupComponent } from '../card-group/video-card-group.component';
import { SectionVideoPaginationStore } from '../library-pagination.store';
import { VideoSection } from '../vod.models';

/** Nothing for a section without videos. While they are read it holds their place, so that the page has its length. */
@Component({
  selector: 'ov-section-video-card-group',
  imports: [VideoCardGroupComponent],
  providers: [SectionVideoPaginationStore],
  template: `
    @if (store.rows().length || store.isLoading() || store.hasFailed()) {
      <ov-video-card-group
        [heading]="section().title"
        [store]="store"
        [videos]="store.rows()"
        [cardWidth]="265"
      >
        <h2>{{ section().title }}</h2>
      </ov-video-card-group>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    h2 {
      margin: 0;
      font-size: 1.25rem;
      overflow-wrap: anywhere;
    }
  `,
})
export class SectionVideoCardGroupComponent implements OnInit {
  protected readonly store = inject(SectionVideoPaginationStore);

  readonly section = input.required<VideoSection>();

  /**
   * A required input has no value yet in the constructor, so the first read waits for this hook.
   * The slug must be in the store before `initialise`, since `read` builds the path from it. The
   * hook runs once, so the store stays with the section it was first given.
   */
  ngOnInit(): void {
    this.store.setSection(this.section());
    this.store.initialise({ page: 1, limit: 15 });
  }
}
