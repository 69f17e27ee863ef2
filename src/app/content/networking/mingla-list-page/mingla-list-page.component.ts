/*
 * Lists the networking rooms of the module in the route and narrows them by name as the user
 * types. Each module id clears the search and dispatches a load, whose answer comes back through
 * the facade into the rooms signal. Searching works on the loaded list and sends no request.
 */
import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { throttleTime } from 'rxjs';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { searchCollection } from '@ui/lists/collections';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { MinglaListItemComponent } from '../mingla-list-item/mingla-list-item.component';
import { MinglaService } from '../mingla.service';
import { MinglaFacade } from '../store/mingla-facade.service';
import { MinglaActions } from '../store/mingla.actions';

@Component({
  selector: 'ov-mingla-list-page',
  imports: [
    ContentScrollbarDirective,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    MinglaListItemComponent,
    NoDataComponent,
    PageComponent,
    SearchBarComponent,
  ],
  templateUrl: './mingla-list-page.component.html',
  styleUrl: './mingla-list-page.component.scss',
})
export class MinglaListPageComponent {
  private readonly facade = inject(MinglaFacade);
  private readonly networking = inject(MinglaService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  /**
   * With requireSync the id must be there on subscription, or toSignal throws; in return the type
   * has no undefined.
   */
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });

  protected readonly search = new FormControl('', { nonNullable: true });
  /**
   * The first change passes at once, later ones at most every 200 ms. Without trailing, the last
   * letters typed within that time would be lost and the list would stay filtered by an unfinished
   * term.
   */
  private readonly searchTerm = toSignal(
    this.search.valueChanges.pipe(throttleTime(200, undefined, { trailing: true })),
  );

  protected readonly rooms = toSignal(this.facade.getRooms(), { requireSync: true });
  protected readonly shownRooms = computed(() => {
    const { list } = this.rooms();
    // A missing list stays undefined, so it can't be taken for a search without matches.
    return list && searchCollection(list, this.searchTerm(), ['name']);
  });

  constructor() {
    // The moduleId signal subscribes earlier, as a field, and enter relies on it already holding
    // the new id.
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
  }

  protected enter(): void {
    // Being non-nullable, the control goes back to '' and not to null.
    this.search.reset();
    this.facade.dispatch(MinglaActions.getRooms({ moduleId: this.moduleId() }));
  }

  protected openMinglaRoom(roomId: number): void {
    this.networking.generateLinkAndOpenRoom(roomId);
  }
}
