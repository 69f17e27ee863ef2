import { Component, inject, input, OnInit } from '@angular/core';
import { NotesPanelDetailComponent } from './notes-panel-detail/notes-panel-detail.component';
import { NotesPanelListComponent } from './notes-panel-list/notes-panel-list.component';
import { NotesPanelStoreService } from './notes-panel-store.service';

/** The user's notes on a session or poster. It stays with the one that it was made for. */
@Component({
  selector: 'ov-notes-panel',
  imports: [NotesPanelDetailComponent, NotesPanelListComponent],
  template: `
    @let state = store.state();
    @if (state.showDetail) {
      <ov-notes-panel-detail [note]="state.currentNote" />
    } @else {
      <ov-notes-panel-list />
    }
  `,
  styles: `
    :host,
    :host > * {
      display: grid;
      grid-template: minmax(0, 1fr) / minmax(0, 1fr);
    }
  `,
  providers: [NotesPanelStoreService],
})
export class NotesPanelComponent implements OnInit {
  protected readonly store = inject(NotesPanelStoreService);

  /** The id of the session or poster. */
  readonly filterBy = input.required<number>();
  readonly noteType = input.required<string>();

  ngOnInit(): void {
    this.store.initialise(this.filterBy(), this.noteType());
  }
}
