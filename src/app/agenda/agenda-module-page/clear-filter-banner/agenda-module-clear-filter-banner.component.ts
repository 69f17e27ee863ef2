import { Component, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-agenda-module-clear-filter-banner',
  imports: [IconComponent, IonButton, TranslatePipe],
  template: `
    <span>{{ 'TRACKS_APPLIED_BANNER_TITLE' | translate }}</span>
    <ion-button fill="clear" (click)="clear.emit()">
      <ov-icon slot="start" name="highlight_off" />
      {{ 'TRACKS_APPLIED_BANNER_BUTTON' | translate }}
    </ion-button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: 0.5rem;
      padding-inline: 1rem;
      background: color-mix(in srgb, var(--ov-primary-color) 10%, var(--ov-card-background));
    }

    ion-button {
      margin: 0;
    }
  `,
})
export class AgendaModuleClearFilterBannerComponent {
  readonly clear = output<void>();
}
