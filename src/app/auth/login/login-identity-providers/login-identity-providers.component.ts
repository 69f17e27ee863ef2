/*
 * Takes a list of identity providers from the parent and hands a single one back through its
 * output. It keeps no state and starts no login; what follows from a choice is up to the parent.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { IdentityProvider } from '@core/login/auth.models';

/** The other companies' logins that the app takes. */
@Component({
  selector: 'ov-login-identity-providers',
  imports: [IonButton, TranslatePipe],
  templateUrl: './login-identity-providers.component.html',
  styleUrl: './login-identity-providers.component.scss',
})
export class LoginIdentityProvidersComponent {
  readonly identityProviders = input.required<IdentityProvider[]>();
  readonly identityProvider = output<IdentityProvider>();
}
