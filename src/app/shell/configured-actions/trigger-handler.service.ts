/*
 * Turns an event and its value into actions: the observers are narrowed by value and by type,
 * those left pick the actions by id, and the result goes to the action handler.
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
  private readonly observers = inject(ObserversUtilityService);
  private readonly actions = inject(ActionsUtilityService);
  private readonly actionHandler = inject(ActionHandlerService);

  async handle(eventType: EventTypeEnum, value: string | number): Promise<void> {
    // Observers hold their value as text and are compared strictly, so the number 12 has to become
    // '12' first. Before anything is fetched the list is empty, and nothing is picked.
    const observers = this.observers.filterObserversByType(
      this.observers.filterObserversByValue(
        await firstValueFrom(this.observers.getObservers()),
        String(value),
      ),
      eventType,
    );
    const actions = await firstValueFrom(this.actions.getActions());
    await this.actionHandler.handleActions(this.actions.filterActionsByObservers(actions, observers));
  }
}
