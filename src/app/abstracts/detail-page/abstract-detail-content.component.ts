/*
 * Takes one submission and passes on what is chosen in it: a person becomes a routing action in
 * the store, a document goes to DocumentsService. It keeps no state and changes nothing in the
 * submission, so whatever is shown follows from the inputs.
 */
import { Component, inject, input } from '@angular/core';
import { DocumentsService } from '@content/documents/documents.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { SessionContentModule } from '@engagement/panels/content/session-content.module';
import { Document } from '@ui/media/documents-list/documents.models';
import { AbstractSubmission } from '../abstracts.models';
import { AudioPlayerComponent } from '../audio-player/audio-player.component';

/** What there is to read and hear about a poster, and who made it. */
@Component({
  selector: 'ov-abstract-detail-content',
  imports: [AudioPlayerComponent, SessionContentModule],
  templateUrl: './abstract-detail-content.component.html',
  styles: `
    :host {
      display: block;
      max-inline-size: 992px;
      margin-inline: auto;
    }

    ov-session-description + ov-audio-player {
      margin-block-start: 1rem;
    }
  `,
})
export class AbstractDetailContentComponent {
  private readonly documents = inject(DocumentsService);
  private readonly routing = inject(AppRoutingFacadeService);

  /**
   * Required, so the parent may create this component only once it has a submission.
   */
  readonly submission = input.required<AbstractSubmission>();
  /** The commentary leaves it the line and the processor meanwhile. */
  readonly isPosterLoading = input(false);

  protected openPerson(personId: number): void {
    // The person's id follows the path as a segment of its own: for person 12 the segments are
    // RoutePath.person and 12.
    this.routing.dispatch(AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.person, personId] }));
  }

  protected openDocument({ id, link }: Document): void {
    // Only the id and the link of the document are needed for opening it.
    this.documents.openDocument(id, link);
  }
}
