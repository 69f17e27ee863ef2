/*
 * Turns the service's checks into signals that follow a person signal. It injects a service and
 * creates signals from streams, so it has to be called in an injection context, such as a field
 * initialiser.
 */
import { inject, Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Observable, of, switchMap } from 'rxjs';
import { Contact } from '@people/people.models';
import { PersonActionService } from '@people/person-action.service';

/** In which ways the signed-in user may contact the person that is shown. */
export function injectContactOptions(person: Signal<Contact | undefined>) {
  const actions = inject(PersonActionService);
  const person$ = toObservable(person);
  // A new person replaces the check of the old one. The signal is false without a person and until
  // the first answer.
  const follow = (check: (person: Contact) => Observable<boolean>): Signal<boolean> =>
    toSignal(person$.pipe(switchMap((shown) => (shown ? check(shown) : of(false)))), { initialValue: false });

  return {
    canChat: follow((shown) => actions.canChat(shown)),
    canVideoCall: follow((shown) => actions.canVideoCall(shown)),
    canUseMeetingBooking: follow((shown) => actions.canUseMeetingBooking(shown)),
  };
}
