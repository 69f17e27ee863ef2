/*
 * Turns one press into at most one NgRx action, which it returns instead of dispatching; the login
 * prompt is the only thing it opens itself. The order of the checks decides: a change under way
 * ends it first, then a missing login, and only after that does it matter whether the session is
 * in the agenda, on the waiting list or in neither.
 */
import { inject, Injectable } from '@angular/core';
import { Action } from '@ngrx/store';
import { LoginPromptService } from '@auth/login/login-prompt.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { currentValue } from '@core/store/current-value';
import { AgendaModuleSettings, Session } from './agenda.models';
import { AgendaSharedFacadeService } from './store/agenda-shared-facade.service';
import { AgendaActions } from './store/agenda.actions';

/** Decides what a press on a session's schedule button leads to. */
@Injectable({ providedIn: 'root' })
export class ScheduleButtonService {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly loginPrompt = inject(LoginPromptService);
  private readonly schedule = inject(AgendaSharedFacadeService);

  /** Where it comes to a waiting list, people are always asked first. */
  press(
    session: Session,
    module: AgendaModuleSettings | undefined,
    { asksFirst }: { asksFirst: boolean },
  ): Action[] {
    // A double click counts once.
    if (this.schedule.changingSessions().includes(session.id)) return [];
    if (!currentValue(this.authentication.hasAppAccessAndAuthenticated())) {
      this.loginPrompt.showPrompt('AUTHENTICATION_LOGIN_PROMPT');
      return [];
    }
    if (currentValue(this.schedule.isSessionInPersonalAgenda(session.id))) {
      const remove = asksFirst
        ? AgendaActions.openRemoveFromScheduleConfirmation
        : AgendaActions.removeFromSchedule;
      return [remove({ session })];
    }
    if (currentValue(this.schedule.isSessionInWaitingList(session.id))) {
      return [AgendaActions.openRemoveFromWaitingListConfirmation({ session })];
    }
    const waitingListEnabled = !!module?.waiting_list_enabled;
    // Only exactly 0 places count as full, so a missing number of places leads to a plain add.
    // With the waiting list enabled, 0 places lead to the waiting list question and 3 places to
    // the add below.
    if (waitingListEnabled && session.remaining_places === 0) {
      return [AgendaActions.openAddToWaitingListConfirmation({ session })];
    }
    const add = asksFirst ? AgendaActions.openAddToScheduleConfirmation : AgendaActions.addToSchedule;
    return [add({ session, waitingListEnabled })];
  }
}
