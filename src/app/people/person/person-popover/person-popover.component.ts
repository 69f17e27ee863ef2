/*
 * Turns the reference it is given into a numeric id, asks the server for that person and offers
 * one record, from the answer or else from the reference, on which the contact options build. The
 * handlers pass a person on to the routing or to the person actions and then close the card.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, switchMap } from 'rxjs';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { Contact } from '@people/people.models';
import { PersonActionService } from '@people/person-action.service';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { injectContactOptions } from '../contact-options';
import { PersonIconComponent } from '../person-icon/person-icon.component';
import { PersonNameComponent } from '../person-name/person-name.component';
import { PersonPopoverApiService } from './person-popover-api.service';
import { getPersonId, PersonReference } from './person-reference';

/** A small card about a person, with the ways to contact them. It shows what it is given until it knows more. */
@Component({
  selector: 'ov-person-popover',
  imports: [
    IconComponent,
    IonButton,
    PersonIconComponent,
    PersonNameComponent,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './person-popover.component.html',
  styleUrl: './person-popover.component.scss',
})
export class PersonPopoverComponent {
  private readonly api = inject(PersonPopoverApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  protected readonly close = injectCloseDialog();
  private readonly personActions = inject(PersonActionService);
  private readonly routing = inject(AppRoutingFacadeService);

  readonly person = input.required<PersonReference>();

  /**
   * Being a computed number, it stays the same when a new reference object carries the same id,
   * and no second request goes out.
   */
  private readonly personId = computed(() => getPersonId(this.person()));
  /**
   * Undefined until a first answer comes. switchMap drops a request still under way when the id
   * changes. The error is caught on the inner stream, so the outer one lives on and a later id is
   * still fetched.
   */
  private readonly fetched = toSignal(
    toObservable(this.personId).pipe(
      switchMap((id) => {
        // Read when an id arrives, so a change of the app's name alone fetches nothing.
        const appName = currentValue(this.appCore.getAppName());
        return id === undefined || !appName
          ? EMPTY
          : this.api.getMinimalPerson(appName, id).pipe(catchError(() => EMPTY));
      }),
    ),
  );

  /**
   * The id is laid over the rest last, so that a mention's "42" becomes the number 42, as a
   * Contact needs. A reference such as "abc" gives no record at all.
   */
  protected readonly record = computed((): Contact | undefined => {
    const id = this.personId();
    return id === undefined ? undefined : { ...(this.fetched() ?? this.person()), id };
  });
  /**
   * Gets the signal and not its value, since the record changes once the answer is there.
   */
  protected readonly options = injectContactOptions(this.record);

  protected openProfile({ id }: Contact): void {
    this.routing.dispatch(AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.person, id] }));
    this.close();
  }

  /**
   * The card closes as soon as the call is handed over, without waiting for how it turns out.
   */
  protected videoCall(person: Contact): void {
    this.personActions.videoCall(person);
    this.close();
  }

  protected chat(person: Contact): void {
    this.personActions.chat(person);
    this.close();
  }

  protected scheduleMeeting(person: Contact): void {
    this.personActions.scheduleMeeting(person);
    this.close();
  }
}
