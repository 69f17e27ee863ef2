import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { PeopleVisibility } from '../people.models';
import { peopleFeature } from './people.reducer';

/** What the app shows of people, without which no name shows. */
@Injectable({ providedIn: 'root' })
export class PeopleFacadeService {
  private readonly store = inject(Store);

  /** Nothing until the record has arrived. */
  getVisibility(): Observable<PeopleVisibility | undefined> {
    return this.store.select(peopleFeature.selectPeopleVisibility);
  }
}
