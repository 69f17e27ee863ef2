/*
 * Finds the actions that hang on an event and has them run. The observers are narrowed down to
 * those that fit the value and the event's type, then the actions by these observers, and the
 * result goes to the action handler. Both lists are taken once per call, not followed.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { EventTypeEnum } from '@core/api-model/action.enums';
import { ActionHandlerService } from './action-handler.service';
import { ActionsUtilityService } from './actions-utility.service';
import { ObserversUtilityService } from './observers-utility.service';

/** Runs what the organiser attached to something that the user just did. */
@Injectable({ providedIn: 'root' })
export class TriggerHandlerService {
  private readonly observersUtilityService = inject(ObserversUtilityService);
  private readonly actionsUtilityService = inject(ActionsUtilityService);
  private readonly actionHandlerService = inject(ActionHandlerService);

  async handle(eventType: EventTypeEnum, value: string | number): Promise<void> {
    // The value is passed on as text: 42 is looked for as "42".
    const observers = this.observersUtilityService.filterObserversByType(
      this.observersUtilityService.filterObserversByValue(
        await firstValueFrom(this.observersUtilityService.getObservers()),
        String(value),
      ),
      eventType,
    );
    // The call rejects if either list's stream ends before giving one.
    const actions = await firstValueFrom(this.actionsUtilityService.getActions());
    await this.actionHandlerService.handleActions(
      this.actionsUtilityService.filterActionsByObservers(actions, observers),
    );
  }
}
