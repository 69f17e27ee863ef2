import { Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

/** Fills the nearest positioned container. */
@Component({
  selector: 'ov-loading-spinner',
  imports: [IonSpinner, TranslatePipe],
  template: `
    <ion-spinner aria-hidden="true" />
    @if (message(); as message) {
      <p>{{ message | translate }}</p>
    }
  `,
  styleUrl: './loading-spinner.component.scss',
  host: { role: 'status' },
})
export class LoadingSpinnerComponent {
  readonly message = input<string>();
}
