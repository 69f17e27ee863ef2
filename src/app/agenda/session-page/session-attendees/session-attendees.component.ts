/*
 * Lists the people of one session page by page, with a button that asks for the next page until
 * the end is reached. The component holds no list itself: the pagination store is started once
 * with the ids from the inputs, and its streams come back as signals for the template. A click on
 * a person leaves as an id, for the parent to act on.
 */
import { Component, inject, input, OnInit, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { OneStopDirective } from '@ui/directives/one-stop.directive';
import { AttendeePaginationStore } from '../../attendees/attendee-pagination.store';
import { SessionAttendeeItemComponent } from './session-attendee-item.component';

const PAGE_SIZE = 16;

/** Who attends the session. People come and go while the list is shown. */
@Component({
  selector: 'ov-session-attendees',
  imports: [IonButton, IonSpinner, OneStopDirective, SessionAttendeeItemComponent, TranslatePipe],
  template: `
    <!-- The session's chat comes after them. -->
    <div ovOneStop [attr.aria-label]="'AGENDA_SESSION_ATTENDEES' | translate">
      <ul>
        @for (attendee of resource()?.results; track attendee.id) {
          <li animate.enter="ov-fade-in">
            <button type="button" (click)="attendeeClicked.emit(attendee.id)">
              @boundary {
                <ov-session-attendee-item [attendee]="attendee" />
              } @error {}
            </button>
          </li>
        }
      </ul>
    </div>
    @if (!hasReachedEnd()) {
      @let label = 'AGENDA_SESSION_ATTENDEES_LOAD_MORE' | translate;
      <ion-button fill="clear" [disabled]="isLoading()" [attr.aria-label]="label" (click)="store.nextPage()">
        @if (isLoading()) {
          <ion-spinner aria-hidden="true" />
        } @else {
          {{ label }}
        }
      </ion-button>
    }
  `,
  styleUrl: './session-attendees.component.scss',
  providers: [AttendeePaginationStore],
})
export class SessionAttendeesComponent implements OnInit {
  /**
   * Provided by this component, so that each list has its own pages and the store goes away with
   * it.
   */
  protected readonly store = inject(AttendeePaginationStore);

  readonly sessionId = input.required<number>();
  readonly moduleId = input.required<number>();
  /** The person's id. */
  readonly attendeeClicked = output<number>();

  protected readonly resource = toSignal(this.store.resource$);
  protected readonly isLoading = toSignal(this.store.isLoading$, { initialValue: false });
  /**
   * Taken as reached until the store says otherwise, which keeps the button hidden before anything
   * is known.
   */
  protected readonly hasReachedEnd = toSignal(this.store.hasReachedEnd$, { initialValue: true });

  /**
   * Required inputs have no value yet in the constructor, but do here. They are read just once: a
   * later change of either id doesn't reach the store.
   */
  ngOnInit(): void {
    this.store.initialise({
      page: 1,
      limit: PAGE_SIZE,
      sessionId: this.sessionId(),
      moduleId: this.moduleId(),
    });
    this.store.listenForAttendeeChanges();
  }
}
