/*
 * Turns the id in the route into the note on the page: each id selects its note from the store and
 * dispatches the action for entering. The note, the page's state and the id reach the template as
 * signals, and changes go back as actions through the facade. Leaving is dispatched once, when the
 * page is destroyed, and not between two ids.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { switchMap } from 'rxjs';
import { injectRouteId } from '@core/routing/route-id';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { NoteImagesComponent } from '../note-images/note-images.component';
import { NotesRouteParam } from '../notes.models';
import { NotesFacadeService } from '../store/notes-facade.service';
import { NotePageActions } from '../store/notes.actions';
import { NoteFormComponent } from './note-form.component';
import { SessionNoteHeaderComponent } from './session-note-header.component';

@Component({
  selector: 'ov-note-page',
  imports: [
    ContentScrollbarDirective,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoteFormComponent,
    NoteImagesComponent,
    PageComponent,
    SessionNoteHeaderComponent,
  ],
  templateUrl: './note-page.component.html',
  styles: `
    .column {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 1rem;
      max-inline-size: 780px;
      margin: 0 auto;
      padding: 1rem;
    }
  `,
})
export class NotePageComponent implements OnDestroy {
  protected readonly facade = inject(NotesFacadeService);

  private readonly noteId$ = injectRouteId(NotesRouteParam.noteId);

  protected readonly actions = NotePageActions;
  /**
   * Needs a route id that is there on subscribing; `toSignal` would throw otherwise. In return the
   * type has no undefined.
   */
  protected readonly noteId = toSignal(this.noteId$, { requireSync: true });
  /**
   * `switchMap` drops the previous note's stream, so that its later changes cannot show under the
   * new id.
   */
  protected readonly note = toSignal(this.noteId$.pipe(switchMap((id) => this.facade.getNote(id))));
  protected readonly state = toSignal(this.facade.getNotePageState());

  constructor() {
    // The first id arrives at once, so loading begins during construction, after the fields it
    // uses are set.
    this.noteId$.pipe(takeUntilDestroyed()).subscribe(() => this.load());
  }

  ngOnDestroy(): void {
    this.facade.dispatch(NotePageActions.leavePage());
  }

  /**
   * The action carries no id, so whoever handles it has to get the note's id elsewhere.
   */
  protected load(): void {
    this.facade.dispatch(NotePageActions.enterPage());
  }
}
