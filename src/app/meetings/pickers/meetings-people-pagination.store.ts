/*
 * Supplies the paginated store with its request: each page is fetched for the open app, restricted
 * to people who may be booked. The optional company travels in the query beside page, limit and
 * search, so it stays in force from page to page.
 */
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { injectForOpenApp } from '@core/store/app-request';
import { PeopleApiService } from '@people/people-api.service';
import { Person } from '@people/people.models';
import { PageAnswer, PageQuery, PageRequest } from '@ui/lists/list.models';
import { PaginatedResourceStore } from '@ui/lists/paginated-resource.store';

interface InviteeQuery extends PageQuery {
  companyId?: number;
}

/** Who can be asked for a meeting: of everybody, or of a company's representatives. */
@Injectable()
export class MeetingsPeoplePaginationStore extends PaginatedResourceStore<Person, InviteeQuery> {
  private readonly api = inject(PeopleApiService);
  private readonly forOpenApp = injectForOpenApp();

  protected fetchResource(request: PageRequest<InviteeQuery>): Observable<PageAnswer<Person>> {
    const { offset, limit, search, companyId } = request;
    // Without a company `reps_for_company_id` is undefined, which leaves the booking filter as the
    // only restriction.
    const filters = { meeting_booking_allowed: true, reps_for_company_id: companyId };
    return this.forOpenApp((appName) =>
      this.api.getUncachedPaginatedPeople(appName, { search, limit, offset }, filters),
    );
  }
}
