/*
 * Supplies the paginated store with its pages: for each request it reads the module from the route
 * and asks the API on behalf of the open app. Paging, search and state come from the base class,
 * which calls fetchResource.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Observable } from 'rxjs';
import { readRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { injectForOpenApp } from '@core/store/app-request';
import { PageRequest, PageResult } from '@ui/lists/list.models';
import { PaginatedResourceStore } from '@ui/lists/paginated-resource.store';
import { AbstractsApiService } from '../abstracts-api.service';
import { AbstractsListQuery, AbstractSubmission } from '../abstracts.models';

@Injectable()
export class AbstractsPaginationStore extends PaginatedResourceStore<AbstractSubmission, AbstractsListQuery> {
  private readonly api = inject(AbstractsApiService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly route = inject(ActivatedRoute);

  protected fetchResource(
    request: PageRequest<AbstractsListQuery>,
  ): Observable<PageResult<AbstractSubmission>> {
    // Read at each request and not once at the start, so a query after a change of module goes to
    // the new one.
    const moduleId = readRouteId(this.route.snapshot.params, RouteParam.moduleId);
    return this.forOpenApp((appName) => this.api.getSubmissions(appName, moduleId, request));
  }
}
