import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in for what could not be loaded. */
@Component({
  selector: 'ov-load-failure',
  imports: [IonButton, TranslatePipe],
  template: `
    <p role="alert">{{ message() | translate }}</p>
    <ion-button fill="outline" (click)="retry.emit()">{{ 'TRY_AGAIN' | translate }}</ion-button>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: 1rem;
      padding: 2rem 1.25rem;
      text-align: center;
    }

    p {
      margin: 0;
    }
  `,
})
export class LoadFailureComponent {
  /** A translation key. */
  readonly message = input('ERROR_SOMETHING_WENT_WRONG');
  readonly retry = output<void>();
}
