/*
 * Shows the person whose id is in the route. Each id is dispatched as an action, and the page
 * reads what comes of it back through the facade as signals: the person, the sessions, the custom
 * fields and the business card. Clicks go out as actions too, so the component neither loads nor
 * navigates by itself. Leaving dispatches one more action when the component is destroyed.
 */
import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { of, switchMap } from 'rxjs';
import { ScheduleListComponent } from '@agenda/schedule-list/schedule-list.component';
import { I18nService } from '@core/i18n/i18n.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { injectRouteId } from '@core/routing/route-id';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { PersonHeaderAction, PersonHeaderActions } from '@people/person/person-header/person-header-action';
import { PersonHeaderComponent } from '@people/person/person-header/person-header.component';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { SocialMediaComponent } from '@ui/frame/social-media/social-media.component';
import { DocumentsListComponent } from '@ui/media/documents-list/documents-list.component';
import { Document } from '@ui/media/documents-list/documents.models';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { PersonActionService } from '../person-action.service';
import { PeopleDetailFacadeService } from '../store/people-detail-facade.service';
import { PeopleDetailActions } from '../store/people-detail.actions';
import { PersonBusinessCardExchangeComponent } from './business-card-exchange/person-business-card-exchange.component';
import { CustomFieldsComponent } from './custom-fields/custom-fields.component';
import { PersonFooterComponent } from './person-footer/person-footer.component';

/** An attendee, and all that one can do with them. */
@Component({
  selector: 'ov-person',
  imports: [
    CompileHtmlDirective,
    ContentScrollbarDirective,
    CustomFieldsComponent,
    DocumentsListComponent,
    IonContent,
    LoadingSpinnerComponent,
    PageComponent,
    PersonBusinessCardExchangeComponent,
    PersonFooterComponent,
    PersonHeaderComponent,
    ScheduleListComponent,
    SocialMediaComponent,
    TranslatePipe,
  ],
  templateUrl: './person-page.component.html',
  styleUrl: './person-page.component.scss',
})
export class PersonPageComponent implements OnDestroy {
  private readonly facade = inject(PeopleDetailFacadeService);
  private readonly personActions = inject(PersonActionService);

  /**
   * Undefined until the facade has emitted a person.
   */
  protected readonly person = toSignal(this.facade.getPerson());
  protected readonly agendas = toSignal(this.facade.getSessions());
  /**
   * With `requireSync` the signal is never undefined for want of a first value, but Angular throws
   * if the facade doesn't emit as soon as it is subscribed to.
   */
  protected readonly customFields = toSignal(this.facade.getCustomFields(), { requireSync: true });
  protected readonly businessCard = toSignal(this.facade.getBusinessCard());
  protected readonly me = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  /**
   * The initial value spares `documents` a test for undefined before a language has arrived.
   */
  private readonly language = toSignal(inject(I18nService).language$, { initialValue: '' });

  /**
   * Undefined before the first answer, which `headerActions` treats like a narrow screen.
   */
  protected readonly isWide = toSignal(
    inject(BreakpointService).matches(`(min-width: ${Breakpoints.Large}px)`),
  );
  /** On narrow screens the footer has these. */
  protected readonly headerActions = computed<PersonHeaderActions>(() =>
    this.isWide() ? {} : { [PersonHeaderAction.Chat]: false, [PersonHeaderAction.VideoCall]: false },
  );
  /**
   * When the person changes, `switchMap` drops the check of the previous one, so a late answer
   * about them can't show here. Without a person the answer is false at once.
   */
  protected readonly canUseBusinessCards = toSignal(
    this.facade
      .getPerson()
      .pipe(switchMap((person) => (person ? this.personActions.canUseBusinessCards(person) : of(false)))),
  );
  /**
   * Keeps documents that are for all languages or for the current one. With "de" as the language,
   * a document for ["de", "fr"] stays and one for ["en"] goes, while an empty or absent list lets
   * the document through. It is computed again when the person or the language changes, and is
   * empty without a person.
   */
  protected readonly documents = computed(() =>
    (this.person()?.documents ?? []).filter(
      ({ available_languages: languages }) => !languages?.length || languages.includes(this.language()),
    ),
  );

  constructor() {
    // The subscription belongs in the constructor, as `takeUntilDestroyed` without an argument
    // needs an injection context. If the id changes while the component stays, `enterPage` is
    // dispatched again with no `leavePage` in between.
    injectRouteId('personId')
      .pipe(takeUntilDestroyed())
      .subscribe((personId) => this.facade.dispatch(PeopleDetailActions.enterPage({ personId })));
  }

  /**
   * Runs once, when the component goes, and not on a change from one person to another within it.
   */
  ngOnDestroy(): void {
    this.facade.dispatch(PeopleDetailActions.leavePage());
  }

  protected openSession(sessionId: number): void {
    this.facade.dispatch(PeopleDetailActions.agendaItemClick({ sessionId }));
  }

  protected openDocument(document: Document): void {
    this.facade.dispatch(PeopleDetailActions.documentItemClick({ document }));
  }

  /**
   * Only asks for the modal to be opened; the exchange isn't done by this click.
   */
  protected exchangeBusinessCards(personId: number): void {
    this.facade.dispatch(PeopleDetailActions.openExchangeBusinessCardModal({ personId }));
  }
}
