import { Injectable } from '@angular/core';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { FullSession } from '../agenda.models';

@Injectable({ providedIn: 'root' })
export class AgendaSessionService {
  /**
   * Whether somebody may watch the session here. People in the room are to look at the stage: they get neither a
   * running stream nor its recording before everybody else has it.
   */
  attendingInPersonVisibility(
    session: FullSession | undefined,
    person: AuthenticatedPerson | undefined,
  ): boolean {
    if (!session || !person) return false;
    const isAfar = !person.attending_in_person;
    return (
      (!!session.video && (session.simulive_enabled || isAfar)) ||
      (!!session.livestream && (session.livestream.complete || isAfar))
    );
  }
}
