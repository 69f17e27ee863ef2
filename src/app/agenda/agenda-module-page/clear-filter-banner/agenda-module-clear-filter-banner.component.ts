/*
 * Shows a translated title next to a button that clears. A click on the button does nothing here
 * but emit an event, so the parent has to reset whatever was applied and to take the banner away.
 */
import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-agenda-module-clear-filter-banner',
  imports: [IconComponent, TranslatePipe],
  template: `
    <span>{{ 'TRACKS_APPLIED_BANNER_TITLE' | translate }}</span>
    <button type="button" class="ov-button clear" (click)="clear.emit()">
      <ov-icon name="highlight_off" />
      {{ 'TRACKS_APPLIED_BANNER_BUTTON' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: center;
      gap: 0 0.5rem;
      padding-inline: 1rem;
      background: color-mix(in srgb, var(--ov-primary-color) 10%, var(--ov-card-background));
    }
  `,
})
export class AgendaModuleClearFilterBannerComponent {
  /**
   * Carries no value, as there is nothing to choose between.
   */
  readonly clear = output<void>();
}
