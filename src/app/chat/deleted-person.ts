import { computed, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { Person } from '@people/people.models';

export const DELETED_PERSON_ID = -99999;

/** Stands in for the other person of a conversation once they have been deleted: a name, and nothing else. */
export function injectDeletedPerson(): Signal<Person> {
  const name = toSignal<string>(inject(TranslateService).stream('CHAT_DELETED_USER'));
  return computed(() => ({ id: DELETED_PERSON_ID, first_name: name(), last_name: '' }) as Person);
}
