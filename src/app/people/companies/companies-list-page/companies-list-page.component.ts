/*
 * Ties the list page to the companies store. Route changes and the user's choices go out as
 * actions, and the page's state comes back as signals from the facade, so the handlers return
 * nothing and change no list themselves. One class serves a module's list and the page of a single
 * group, told apart by the route's parameters. Entering is dispatched per change of parameters,
 * leaving once on destruction.
 */
import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { ViewByEnum } from '@core/api-model/company.enums';
import { PageTabService } from '@core/routing/page-tab.service';
import { readRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { BannerAdComponent } from '@ui/adverts/banner-ad.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { ListPageComponent } from '@ui/lists/list-page/list-page.component';
import { Refresh } from '@ui/lists/list-page/refresh';
import { CompaniesRouteParam } from '../companies.models';
import { CompaniesFacadeService } from '../store/companies-facade.service';
import { CompaniesListPageActions } from '../store/companies.actions';
import { CompanyCardComponent } from './company-card/company-card.component';

/** From so many entries on, the list has adverts below it too. */
const LONG_LIST = 7;

/** A module's companies or their groups, or the companies of one group. */
@Component({
  selector: 'ov-companies-list-page',
  imports: [
    BannerAdComponent,
    CompanyCardComponent,
    IconComponent,
    IonSelect,
    IonSelectOption,
    ListPageComponent,
    NoDataComponent,
    TranslatePipe,
  ],
  templateUrl: './companies-list-page.component.html',
  styleUrl: './companies-list-page.component.scss',
})
export class CompaniesListPageComponent implements OnDestroy {
  private readonly facade = inject(CompaniesFacadeService);
  private readonly pageTab = inject(PageTabService);
  private readonly route = inject(ActivatedRoute);

  /**
   * With requireSync the stream must emit during subscription or toSignal throws. In return the
   * signal is never undefined, which the computed values below rely on.
   */
  protected readonly page = toSignal(this.facade.getListPageState(), { requireSync: true });
  /**
   * Lacks requireSync, so it may be undefined at first and the template has to allow for that.
   */
  protected readonly fieldVisibility = toSignal(this.facade.getListFieldVisibility());
  protected readonly companies = toSignal(this.facade.getListCompanies(), { requireSync: true });
  protected readonly companyGroups = toSignal(this.facade.getListCompanyGroups(), { requireSync: true });

  protected readonly ViewByEnum = ViewByEnum;
  /**
   * Being non-nullable, the control goes back to an empty string on reset and not to null.
   */
  protected readonly search = new FormControl('', { nonNullable: true });
  protected readonly showsGroups = computed(() => this.page().viewMode === ViewByEnum.Groups);
  /**
   * Counts whichever list the view mode selects, groups or companies.
   */
  protected readonly count = computed(
    () => (this.showsGroups() ? this.companyGroups() : this.companies()).length,
  );
  /**
   * Six entries are still short, seven are long.
   */
  protected readonly isLong = computed(() => this.count() >= LONG_LIST);

  constructor() {
    // The router keeps this instance when only parameters change, as from one group to another, so
    // entering can't depend on construction alone. The parameters emit on subscription, which
    // covers the first entry. Without an argument, takeUntilDestroyed works only in an injection
    // context such as this constructor.
    this.route.params.pipe(takeUntilDestroyed()).subscribe(() => this.enter());
  }

  /**
   * Doesn't run when the instance is reused, so one enterPage can follow another with no leavePage
   * between them.
   */
  ngOnDestroy(): void {
    this.facade.dispatch(CompaniesListPageActions.leavePage());
  }

  protected enter(): void {
    // The router updates the snapshot before it emits the parameters, so this already holds the
    // new ones. On the route without a group companyGroupId is undefined.
    const { params } = this.route.snapshot;
    this.facade.dispatch(
      CompaniesListPageActions.enterPage({
        moduleId: readRouteId(params, RouteParam.moduleId),
        companyGroupId: params[CompaniesRouteParam.companyGroupId],
        viewMode: this.pageTab.read(Object.values(ViewByEnum)),
      }),
    );
    // A reused page would otherwise still show the term typed for the list before.
    this.search.reset();
  }

  protected refresh(refresh: Refresh): void {
    this.facade.dispatch(CompaniesListPageActions.refreshPageData(refresh));
  }

  protected submitSearch(searchTerm: string): void {
    this.facade.dispatch(CompaniesListPageActions.submitSearch({ searchTerm }));
  }

  protected viewBy(viewMode: ViewByEnum): void {
    // Written through the service from which enter reads the mode; if only the store were told,
    // the next entry could start from an older choice.
    this.pageTab.write(viewMode);
    this.facade.dispatch(CompaniesListPageActions.viewMode({ viewMode }));
  }

  protected openCompany(companyId: number): void {
    this.facade.dispatch(CompaniesListPageActions.selectCompany({ companyId }));
  }

  /**
   * Groups are identified by their uuid, companies by a numeric id.
   */
  protected openGroup(companyGroupUuid: string): void {
    this.facade.dispatch(CompaniesListPageActions.selectCompanyGroup({ companyGroupUuid }));
  }
}
