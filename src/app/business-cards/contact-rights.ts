/*
 * Follows a contact signal and turns the answers of the person actions into one signal. It must be
 * called in an injection context.
 */
import { inject, Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { combineLatest, EMPTY, switchMap } from 'rxjs';
import { Contact } from '@people/people.models';
import { PersonActionService } from '@people/person-action.service';

/** In which ways the app lets the signed-in person reach that contact. */
export function injectContactRights(
  contact: Signal<Contact | undefined>,
): Signal<{ canChat: boolean; canVideoCall: boolean }> {
  const personActions = inject(PersonActionService);
  // Both rights are false until a contact has come and both checks have answered; switchMap then
  // drops the checks of the previous contact.
  return toSignal(
    toObservable(contact).pipe(
      switchMap((person) =>
        person
          ? combineLatest({
              canChat: personActions.canChat(person),
              canVideoCall: personActions.canVideoCall(person),
            })
          : EMPTY,
      ),
    ),
    { initialValue: { canChat: false, canVideoCall: false } },
  );
}
