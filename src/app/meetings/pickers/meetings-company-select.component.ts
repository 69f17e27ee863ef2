/*
 * Loads the open app's companies and narrows them on the client as the person types, with no
 * request per search. The choice itself belongs to the parent: it comes in through `selected`, and
 * `choose` only closes the list and reports the company, so what is shown as selected changes once
 * the parent passes it back.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { of } from 'rxjs';
import { injectForOpenApp } from '@core/store/app-request';
import { CompaniesApiService } from '@people/companies/companies-api.service';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { retryable } from '@ui/frame/load-failure/retryable';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { FoundCountComponent } from '@ui/search/found-count.component';
import { MeetingCompany } from '../meetings.models';
import { CompanyIconComponent } from '../widgets/company-icon.component';

/** Chooses the exhibitor to meet, among those that have representatives. */
@Component({
  selector: 'ov-meetings-company-select',
  imports: [
    CompanyIconComponent,
    FoundCountComponent,
    IonButton,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    ReactiveFormsModule,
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
  /**
   * `undefined` stands for no company, just as it does in `selected`.
   */
  readonly changeCompany = output<MeetingCompany | undefined>();

  protected readonly isOpen = signal(false);
  protected readonly search = new FormControl('', { nonNullable: true });
  /**
   * `valueChanges` emits nothing until the first change, so the empty start value is what lets
   * `options` show the full list at first.
   */
  private readonly searchText = toSignal(this.search.valueChanges, { initialValue: '' });
  protected readonly companies = retryable(of(null), () =>
    this.forOpenApp((appName) => this.api.getCompanies(appName)),
  );

  /**
   * Empty until the companies have arrived. Case is ignored and the text may stand anywhere in the
   * name, so "LAB" finds "Collaborate"; a company without representatives stays out whatever is
   * typed.
   */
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
