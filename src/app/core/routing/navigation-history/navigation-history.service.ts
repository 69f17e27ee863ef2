import { inject, Injectable } from '@angular/core';
import { distinctUntilChanged, map, Observable } from 'rxjs';
import { NavigationHistoryActions } from './store/navigation-history.actions';
import { NavigationHistoryFacadeService } from './store/navigation-history-facade.service';

/** The client's own way back, which skips pages that only forward, and the login. */
@Injectable({ providedIn: 'root' })
export class NavigationHistoryService {
  private readonly facade = inject(NavigationHistoryFacadeService);

  stamp(): void {
    this.facade.dispatch(NavigationHistoryActions.stamp());
  }

  /**
   * To be called with a navigation that replaces the current page, such as a choice from the menu. Where none
   * follows, or it is refused, the page stays in the history.
   */
  forget(): void {
    this.facade.dispatch(NavigationHistoryActions.forget());
  }

  back(): void {
    this.facade.dispatch(NavigationHistoryActions.back());
  }

  canGoBack(): Observable<boolean> {
    return this.facade.getHistory().pipe(
      map((history) => history.length > 1),
      distinctUntilChanged(),
    );
  }
}
