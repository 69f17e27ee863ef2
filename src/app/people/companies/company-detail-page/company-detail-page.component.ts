/*
 * Shows one company, read as signals from the facade, and sends what the user does back as
 * actions. The id in the route starts it: it is dispatched with enterPage, and the company, its
 * visible fields, buttons and links then arrive through the store. Colours, document groups and
 * the column layout are derived here from those signals. The one thing done without the store is
 * opening a popover for contact details.
 */
import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { BrandingService } from '@core/branding/branding.service';
import { injectRouteId } from '@core/routing/route-id';
import { CustomFieldContentComponent } from '@people/custom-field-content/custom-field-content.component';
import { ActionPopoverService } from '@people/person/action-popover/action-popover.service';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { SocialMediaComponent } from '@ui/frame/social-media/social-media.component';
import { Document } from '@ui/media/documents-list/documents.models';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { CompaniesRouteParam, CompanyActionButton, CompanyButtonType } from '../companies.models';
import { CompaniesFacadeService } from '../store/companies-facade.service';
import { CompanyDetailPageActions } from '../store/companies.actions';
import { CompanyDetailDocumentsComponent } from './documents/company-detail-documents.component';
import { CompanyDetailHeaderComponent } from './header/company-detail-header.component';
import { CompanyDetailRepresentativesComponent } from './representatives/company-detail-representatives.component';

/**
 * Translation keys for the headings that are known by name. The match is exact and case-sensitive.
 */
const DocumentGroupHeadings: Partial<Record<string, string>> = {
  Documents: 'COMPANIES_COMPANY_DOCUMENTS',
  Resources: 'COMPANIES_COMPANY_RESOURCES',
  Downloads: 'COMPANIES_COMPANY_DOWNLOADS',
};

/** An exhibitor or a sponsor, in its own colours. */
@Component({
  selector: 'ov-company-detail-page',
  imports: [
    CompanyDetailDocumentsComponent,
    CompanyDetailHeaderComponent,
    CompanyDetailRepresentativesComponent,
    CompileHtmlDirective,
    ContentScrollbarDirective,
    CustomFieldContentComponent,
    IconComponent,
    IonButton,
    IonContent,
    LoadingSpinnerComponent,
    PageComponent,
    SocialMediaComponent,
    TranslatePipe,
  ],
  templateUrl: './company-detail-page.component.html',
  styleUrl: './company-detail-page.component.scss',
  host: { class: 'ov-palette', '[style]': 'palette()' },
})
export class CompanyDetailPageComponent implements OnDestroy {
  protected readonly facade = inject(CompaniesFacadeService);
  private readonly actionPopover = inject(ActionPopoverService);
  private readonly branding = inject(BrandingService);

  /**
   * Undefined until the store has something to emit, so whatever reads it must cope with a page
   * that has no company yet.
   */
  protected readonly company = toSignal(this.facade.getDetailCompany());
  protected readonly fieldDisplay = toSignal(this.facade.getDetailFieldDisplay());
  protected readonly actionButtons = toSignal(this.facade.getDetailActionButtons());
  /**
   * Has to emit on subscription, unlike the signals around it, because isDoubleColumn reads its
   * length without a check.
   */
  protected readonly socialInfo = toSignal(this.facade.getDetailSocialInfo(), { requireSync: true });
  protected readonly customFields = toSignal(this.facade.getDetailCustomFields());

  /**
   * Gives the template the same action creators that the methods below use.
   */
  protected readonly actions = CompanyDetailPageActions;

  /**
   * Bound to the host's style, so the custom properties are inherited by the content of this page
   * and end with it. Without a company both parts are empty and the app's own colours show
   * through. The two are independent: a company with a complete primary pair and no accent pair
   * changes just the primary colour.
   */
  protected readonly palette = computed(() => {
    const company = this.company();
    return {
      ...this.getPalette('--ov-primary-color', company?.primary_color, company?.text_on_primary_color),
      ...this.getPalette('--ov-accent-color', company?.accent_color, company?.text_on_accent_color),
    };
  });

  /**
   * Groups without documents are dropped, so no heading stands above nothing. A heading that isn't
   * in the table gets an undefined title, not its raw text.
   */
  protected readonly documentGroups = computed(() =>
    (this.company()?.document_groups ?? [])
      .filter(({ items }) => items.length)
      .map(({ heading, items }) => ({ title: DocumentGroupHeadings[heading], items })),
  );

  /**
   * Any one of these parts is enough for a second column. While the visible fields haven't
   * arrived, the empty object stands in for them and the three flags count as unset.
   */
  protected readonly isDoubleColumn = computed(() => {
    const { groups, address, representatives } = this.fieldDisplay() ?? {};
    return (
      groups ||
      address ||
      representatives ||
      !!this.company()?.document_groups?.length ||
      !!this.socialInfo().length
    );
  });

  /**
   * A new id on a page that is already open dispatches enterPage again, so the store has to
   * replace the former company then; leavePage comes only when the component is destroyed.
   */
  constructor() {
    injectRouteId(CompaniesRouteParam.companyId)
      .pipe(takeUntilDestroyed())
      .subscribe((companyId) => this.facade.dispatch(this.actions.enterPage({ companyId })));
  }

  ngOnDestroy(): void {
    this.facade.dispatch(this.actions.leavePage());
  }

  /**
   * The order matters: a button with a popover and content for it opens that, whatever its type.
   * An email button with an address stops there, while one for scheduling a meeting, which has no
   * popover, falls through to its action. A button that fits no branch does nothing.
   */
  protected press({ type, popover, popoverContent }: CompanyActionButton, event: Event): void {
    // Both are needed, as a popover without content would have nothing to act on.
    if (popover && popoverContent) {
      void this.actionPopover.display(popover, popoverContent, event);
    } else if (type === CompanyButtonType.mainRepresentativeChat) {
      this.facade.dispatch(this.actions.mainRepresentativeChat());
    } else if (type === CompanyButtonType.scheduleMeeting) {
      this.facade.dispatch(this.actions.scheduleMeetingWithCompany());
    } else if (type === CompanyButtonType.leaveBusinessCard) {
      this.facade.dispatch(this.actions.openExchangeBusinessCardModal());
    }
  }

  /**
   * Opens nothing directly; the id and link are handed on under the names that the action expects.
   */
  protected openDocument({ id, link }: Document): void {
    this.facade.dispatch(this.actions.openDocument({ documentId: id, documentLink: link }));
  }

  /** A colour without one for the text on it could make that unreadable. */
  private getPalette(
    prefix: string,
    colour?: string | null,
    textColour?: string | null,
  ): Record<string, string> {
    // The empty object adds nothing when it is spread into the palette, so an incomplete pair
    // leaves the inherited colours in force.
    return colour && textColour
      ? this.branding.generatePaletteCssProperties(prefix, this.branding.generatePalette(colour, textColour))
      : {};
  }
}
