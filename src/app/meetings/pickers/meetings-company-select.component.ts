import { Component, computed, inject, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { of } from 'rxjs';
import { injectForOpenApp } from '@core/store/app-request';
import { CompaniesApiService } from '@people/companies/companies-api.service';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { retryable } from '@ui/frame/load-failure/retryable';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { MeetingCompany } from '../meetings.models';
import { CompanyIconComponent } from '../widgets/company-icon.component';

/** Chooses the exhibitor to meet, among those that have representatives. */
@Component({
  selector: 'ov-meetings-company-select',
  imports: [
    CompanyIconComponent,
    IonButton,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './meetings-company-select.component.html',
  styleUrl: './meetings-company-select.component.scss',
})
export class MeetingsCompanySelectComponent {
  private readonly api = inject(CompaniesApiService);
  private readonly forOpenApp = injectForOpenApp();

  readonly selected = input<MeetingCompany>();
  readonly changeCompany = output<MeetingCompany | undefined>();

  protected readonly isOpen = signal(false);
  protected readonly searchText = signal('');
  protected readonly companies = retryable(of(null), () =>
    this.forOpenApp((appName) => this.api.getCompanies(appName)),
  );

  protected readonly options = computed(() => {
    const text = this.searchText().toLowerCase();
    return (this.companies.state().value ?? []).filter(
      ({ representatives, company_name }) =>
        representatives.length > 0 && company_name.toLowerCase().includes(text),
    );
  });

  protected choose(company: MeetingCompany): void {
    this.isOpen.set(false);
    this.changeCompany.emit(company);
  }
}
