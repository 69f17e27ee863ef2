import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { skip, switchMap } from 'rxjs';
import { ViewByEnum } from '@core/api-model/company.enums';
import { readRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { BannerAdComponent } from '@shell/adverts/banner-ad.component';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { RefresherComponent } from '@ui/lists/refresher.component';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { SearchService } from '@ui/search/search.service';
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
    ContentScrollbarDirective,
    IconComponent,
    IonContent,
    IonSelect,
    IonSelectOption,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    RefresherComponent,
    SearchBarComponent,
    TranslatePipe,
  ],
  templateUrl: './companies-list-page.component.html',
  styleUrl: './companies-list-page.component.scss',
})
export class CompaniesListPageComponent implements OnDestroy {
  private readonly facade = inject(CompaniesFacadeService);
  private readonly searches = inject(SearchService);

  protected readonly page = toSignal(this.facade.getListPageState(), { requireSync: true });
  protected readonly fieldVisibility = toSignal(this.facade.getListFieldVisibility());
  protected readonly companies = toSignal(this.facade.getListCompanies(), { requireSync: true });
  protected readonly companyGroups = toSignal(this.facade.getListCompanyGroups(), { requireSync: true });

  protected readonly ViewByEnum = ViewByEnum;
  protected readonly searchInput = new FormControl('', { nonNullable: true });
  protected readonly showsGroups = computed(() => this.page().viewMode === ViewByEnum.Groups);
  protected readonly count = computed(
    () => (this.showsGroups() ? this.companyGroups() : this.companies()).length,
  );
  protected readonly isLong = computed(() => this.count() >= LONG_LIST);

  constructor() {
    inject(ActivatedRoute)
      .params.pipe(
        switchMap((params) => {
          this.searchInput.reset();
          this.facade.dispatch(
            CompaniesListPageActions.enterPage({
              moduleId: readRouteId(params, RouteParam.moduleId),
              companyGroupId: params[CompaniesRouteParam.companyGroupId],
            }),
          );
          return this.searches.getSearchObservable(this.searchInput).pipe(skip(1));
        }),
        takeUntilDestroyed(),
      )
      .subscribe((searchTerm) => this.facade.dispatch(CompaniesListPageActions.submitSearch({ searchTerm })));
  }

  ngOnDestroy(): void {
    this.facade.dispatch(CompaniesListPageActions.leavePage());
  }

  protected readonly refresh = ({ detail }: RefresherCustomEvent): void =>
    this.facade.dispatch(CompaniesListPageActions.refreshPageData({ getRefresher: () => detail }));

  protected retry(): void {
    this.facade.dispatch(CompaniesListPageActions.retry());
  }

  protected viewBy(viewMode: ViewByEnum): void {
    this.facade.dispatch(CompaniesListPageActions.viewMode({ viewMode }));
  }

  protected openCompany(companyId: number): void {
    this.facade.dispatch(CompaniesListPageActions.selectCompany({ companyId }));
  }

  protected openGroup(companyGroupUuid: string): void {
    this.facade.dispatch(CompaniesListPageActions.selectCompanyGroup({ companyGroupUuid }));
  }
}
