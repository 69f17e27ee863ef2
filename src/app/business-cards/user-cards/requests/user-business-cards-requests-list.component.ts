/*
 * Presents card requests and reports to the parent what the user chooses for each. It changes
 * nothing itself: accepting, declining, opening a profile and asking for more rows all leave as
 * outputs. The one thing that it looks up beyond its input is whether an answer to a request is
 * still being written.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { RunningWritesService } from '@core/store/running-writes.service';
import { getFullName } from '@people/person/person-name/name-parts';
import { StaggerFadeDirective } from '@ui/directives/stagger-fade.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { hasReachedEnd, OffsetList } from '@ui/lists/offset-list';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { BusinessCardIconsComponent } from '../../business-card/business-card-icons.component';
import { CardFaceDirective } from '../../business-card/card-face.directive';
import { CardWrites } from '../store/user-business-cards.actions';
import { BusinessCardRequest } from '../user-business-cards.models';

@Component({
  selector: 'ov-user-business-cards-requests-list',
  imports: [
    BusinessCardIconsComponent,
    CardFaceDirective,
    InfiniteScrollDirective,
    IonButton,
    LoadFailureComponent,
    StaggerFadeDirective,
    TranslatePipe,
  ],
  templateUrl: './user-business-cards-requests-list.component.html',
  styleUrls: ['../list.scss', './user-business-cards-requests-list.component.scss'],
})
export class UserBusinessCardsRequestsListComponent {
  private readonly writes = inject(RunningWritesService);

  readonly requests = input.required<OffsetList<BusinessCardRequest>>();
  readonly acceptClicked = output<BusinessCardRequest>();
  readonly declineClicked = output<BusinessCardRequest>();
  readonly viewProfileClicked = output<BusinessCardRequest>();
  /**
   * Carries no offset, so the parent has to work out what to fetch next.
   */
  readonly loadMore = output();

  /**
   * A template reaches only members of its class, so the imported function is held in a field.
   */
  protected readonly getFullName = getFullName;
  /**
   * Within the arrow function the bare name means the imported function and not this field, so it
   * doesn't call itself.
   */
  protected readonly hasReachedEnd = computed(() => hasReachedEnd(this.requests()));
  protected readonly placeholders = [0, 1, 2, 3, 4];

  /**
   * The key contains the request's id, so a running answer affects just its own row. It doesn't
   * say whether the answer was to accept or to decline.
   */
  protected isBeingAnswered({ id }: BusinessCardRequest): boolean {
    return this.writes.isRunning(CardWrites.answer(id));
  }
}
