import { ofType } from '@ngrx/effects';
import { AgendaSessionActions } from './agenda-session.actions';

/** From here on, nothing that was asked for the session on screen counts. Its page stays when another one opens. */
export const sessionVisitEnds = ofType(AgendaSessionActions.leavePage, AgendaSessionActions.enterPage);
