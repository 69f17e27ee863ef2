/*
 * Lists a module's portal apps, split into featured and other ones, with a search and a filter.
 * Search term and filter live in the store: the page dispatches them and gets back the apps that
 * match, so it does no matching itself. A new module id in the route enters the page again without
 * destroying it.
 */
import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonProgressBar } from '@ionic/angular/ion-progress-bar';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { FormControl } from '@angular/forms';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { ListPageComponent } from '@ui/lists/list-page/list-page.component';
import { Refresh } from '@ui/lists/list-page/refresh';
import { PortalFeaturedAppComponent } from '../portal-featured-app/portal-featured-app.component';
import { PortalFilterService } from '../portal-filter.service';
import { PortalListComponent } from '../portal-list/portal-list.component';
import { PortalApp, PortalFilter } from '../portal.models';
import { PortalListPageActions } from '../store/portal.actions';
import { PortalFacadeService } from '../store/portal-facade.service';

@Component({
  selector: 'ov-portal-list-page',
  imports: [
    IconComponent,
    IonButton,
    IonProgressBar,
    IonSelect,
    IonSelectOption,
    ListPageComponent,
    NoDataComponent,
    PortalFeaturedAppComponent,
    PortalListComponent,
    TranslatePipe,
  ],
  templateUrl: './portal-list-page.component.html',
  styleUrl: './portal-list-page.component.scss',
})
export class PortalListPageComponent implements OnDestroy {
  private readonly facade = inject(PortalFacadeService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  private readonly moduleId = toSignal(this.moduleId$, { requireSync: true });

  protected readonly filters = inject(PortalFilterService).filterTranslationKeys;
  protected readonly search = new FormControl('', { nonNullable: true });
  /**
   * requireSync holds because a store selection emits its current value on subscription; without
   * it the signal could be undefined.
   */
  protected readonly page = toSignal(this.facade.getPortalPageState(), { requireSync: true });
  protected readonly entering = toSignal(this.facade.getEntering());
  protected readonly apps = toSignal(this.facade.getFilteredPortalApps());
  /**
   * Together with otherApps this divides the matching apps, so each one is in exactly one of the
   * two. Both are empty while there are no apps.
   */
  protected readonly featuredApps = computed(() => this.apps()?.filter((app) => app.featured) ?? []);
  protected readonly otherApps = computed(() => this.apps()?.filter((app) => !app.featured) ?? []);

  constructor() {
    // The moduleId signal subscribes before this, and enter needs it to hold the new id already.
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
  }

  ngOnDestroy(): void {
    this.facade.dispatch(PortalListPageActions.leavePage());
  }

  protected enter(): void {
    this.facade.dispatch(PortalListPageActions.enterPage({ moduleId: this.moduleId() }));
    // The dispatch doesn't touch the text field, so it is emptied separately, or the previous
    // module's term would stay in it.
    this.search.reset();
  }

  protected refresh(refresh: Refresh): void {
    // The fields of the refresh travel in the action beside the module id, so whoever handles it
    // has both at hand.
    this.facade.dispatch(PortalListPageActions.refreshPageData({ moduleId: this.moduleId(), ...refresh }));
  }

  protected submitSearch(searchTerm: string): void {
    this.facade.dispatch(PortalListPageActions.submitSearch({ searchTerm }));
  }

  protected openFilter(): void {
    // Sends the current filter along, so that the choice can be marked without another look into
    // the store.
    this.facade.dispatch(PortalListPageActions.openFilter({ filterName: this.page().filterName }));
  }

  protected updateFilter(filterName: PortalFilter): void {
    this.facade.dispatch(PortalListPageActions.updateFilter({ filterName }));
  }

  protected goToPortalApp(portalApp: PortalApp): void {
    this.facade.dispatch(PortalListPageActions.goToPortalApp({ portalApp }));
  }
}
