/*
 * Puts together the body of the session page and turns what people do there into store actions.
 * The session comes from the store through the facade and not from a parent, so the component
 * needs no inputs. Its handlers only dispatch: whatever opens a room, a meeting, a person or a
 * document happens elsewhere.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { VideoCallDisplayEnum } from '@core/api-model/session.enums';
import { SessionContentModule } from '@engagement/panels/content/session-content.module';
import { Document } from '@ui/media/documents-list/documents.models';
import { AgendaSessionFacadeService } from '../../store/agenda-session-facade.service';
import { AgendaSessionActions } from '../../store/agenda-session.actions';
import { SessionAttendeesComponent } from '../session-attendees/session-attendees.component';
import { SessionMinglaComponent } from '../session-meeting-cards/session-mingla.component';
import { SessionVideoMeetingComponent } from '../session-meeting-cards/session-video-meeting.component';
import { SessionTracksComponent } from '../session-tracks/session-tracks.component';

/** What there is to know about the session, and who takes part. */
@Component({
  selector: 'ov-agenda-session-content',
  imports: [
    SessionAttendeesComponent,
    SessionContentModule,
    SessionMinglaComponent,
    SessionTracksComponent,
    SessionVideoMeetingComponent,
  ],
  templateUrl: './agenda-session-content.component.html',
  styles: `
    :host {
      display: block;
      inline-size: 100%;
      max-inline-size: 992px;
      margin-inline: auto;
    }
  `,
})
export class AgendaSessionContentComponent {
  private readonly facade = inject(AgendaSessionFacadeService);

  protected readonly session = toSignal(this.facade.getSessionSession());
  /**
   * Both are needed: a call, and the setting that it opens in a new tab. A call with the embedded
   * display gives false here and is handled by the page around this content. While there is no
   * session yet, this is false too.
   */
  protected readonly hasMeeting = computed(
    () => !!this.session()?.video_call && this.session()?.video_call_display === VideoCallDisplayEnum.NewTab,
  );

  /**
   * The action names no session, as is the case for the meeting below.
   */
  protected joinRoom(): void {
    this.facade.dispatch(AgendaSessionActions.joinMinglaRoom());
  }

  protected joinMeeting(): void {
    this.facade.dispatch(AgendaSessionActions.joinMeeting());
  }

  protected openPerson(personId: number): void {
    this.facade.dispatch(AgendaSessionActions.openPerson({ personId }));
  }

  protected openDocument(document: Document): void {
    this.facade.dispatch(AgendaSessionActions.openDocument({ document }));
  }
}
