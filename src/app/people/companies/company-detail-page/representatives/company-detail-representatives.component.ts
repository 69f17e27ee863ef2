/*
 * Prepares a company's representatives for display and works out which of them the current person
 * may message or call. The rows are recomputed when the representatives, the app settings or the
 * authenticated person change. Viewing and messaging hand an id to the parent, a call hands over
 * the whole Person.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { Person } from '@people/people.models';
import { OnlineStatusComponent } from '@people/person/online-status/online-status.component';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { getFullName } from '@people/person/person-name/name-parts';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { IfAuthenticatedDirective } from '@ui/directives/if-authenticated.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-company-detail-representatives',
  imports: [
    IconComponent,
    IfAuthenticatedDirective,
    IonButton,
    OnlineStatusComponent,
    PersonIconComponent,
    PersonNameComponent,
    TranslatePipe,
  ],
  templateUrl: './company-detail-representatives.component.html',
  styleUrl: './company-detail-representatives.component.scss',
  host: { role: 'list' },
})
export class CompanyDetailRepresentativesComponent {
  /**
   * Undefined until the settings first arrive, so canMessage and canCall stay falsy until then.
   * toSignal needs an injection context, which a field initializer has.
   */
  private readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  private readonly me = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());

  readonly representatives = input.required<Person[]>();
  readonly representativeView = output<number>();
  readonly representativeMessage = output<number>();
  readonly representativeCall = output<Person>();

  /**
   * Nobody can message or call themselves: if me has id 7, the row of person 7 gets false for
   * both. Without an authenticated person the id check passes, but canMessage still fails on
   * me?.chat_enabled, while canCall depends only on the app and the representative.
   */
  protected readonly rows = computed(() => {
    const [app, me] = [this.app(), this.me()];
    return this.representatives().map((person) => ({
      person,
      name: getFullName(person),
      canMessage: person.id !== me?.id && app?.can_chat && me?.chat_enabled && person.chat_enabled,
      // Visitors too: they are asked to log in when they try.
      canCall: person.id !== me?.id && app?.enable_delegate_video_calls && person.accepts_video_calls,
    }));
  });
}
