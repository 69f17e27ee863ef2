/*
 * Draws one's own card from streams turned into signals: the person comes from the login store,
 * and the design, the social links and the failure flag from the cards store. The template shows
 * the card once all three parts are there, even after a failure, else the failure notice, else the
 * skeleton. Nothing is requested here at the start, so the first load has to be dispatched
 * elsewhere.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { BusinessCardSkeletonComponent } from '../business-card/business-card-skeleton.component';
import { BusinessCardComponent } from '../business-card/business-card.component';
import { BusinessCardDesign } from '../business-cards.models';
import { BusinessCardsFacadeService } from '../store/business-cards-facade.service';
import { BusinessCardsActions } from '../store/business-cards.actions';

/** The signed-in person's card, or what stands in for it until it is loaded. */
@Component({
  selector: 'ov-my-business-card',
  imports: [BusinessCardComponent, BusinessCardSkeletonComponent, LoadFailureComponent],
  template: `
    @let design = draft() ?? savedDesign();
    @let person = me();
    @let socialInfo = mySocialInfo();
    @if (design && person && socialInfo) {
      <ov-business-card [design]="design" [person]="person" [socialInfo]="socialInfo" />
    } @else if (hasFailed()) {
      <ov-load-failure message="BUSINESS_CARDS_MY_CARD_LOAD_FAILURE" (retry)="reload()" />
    } @else {
      <ov-business-card-skeleton />
    }
  `,
  styles: ':host { display: block; }',
})
export class MyBusinessCardComponent {
  private readonly facade = inject(BusinessCardsFacadeService);

  /** Shown in place of the saved design. */
  readonly draft = input<BusinessCardDesign>();

  protected readonly me = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  protected readonly savedDesign = toSignal(this.facade.getMyCardDesign());
  /**
   * An empty list is truthy, so a person without links still gets a card; only undefined holds it
   * back.
   */
  protected readonly mySocialInfo = toSignal(this.facade.getMySocialInfo());
  protected readonly hasFailed = toSignal(this.facade.hasFailed());

  /**
   * Asks only for the parts that the store lacks. Each request sets `hasFailed` back to false, so
   * the skeleton replaces the notice.
   */
  protected reload(): void {
    this.facade.dispatch(BusinessCardsActions.completeMyCard());
  }
}
