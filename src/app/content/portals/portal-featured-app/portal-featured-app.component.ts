/*
 * Shows a featured app as a card with its banner, or an icon if it has none, and hands the whole
 * app to the parent on a click.
 */
import { Component, input, output } from '@angular/core';
import { IonCard } from '@ionic/angular/ion-card';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { PortalDatePipe } from '../portal-date.pipe';
import { PortalApp } from '../portal.models';

/**
 * The date goes through innerHTML because an event over several days comes with a span, which
 * interpolation would print as text.
 */
@Component({
  selector: 'ov-portal-featured-app',
  imports: [IconComponent, IonCard, PortalDatePipe],
  template: `
    @let app = featuredApp();
    <ion-card button (click)="goToPortalApp.emit(app)">
      @if (app.banner) {
        <img class="banner" alt="" [src]="app.banner" />
      } @else {
        <ov-icon class="banner" name="important_devices" />
      }
      <div class="text">
        <h2>
          <bdi>{{ app.app_name }}</bdi>
        </h2>
        <p class="date" [innerHTML]="app | portalDate"></p>
      </div>
    </ion-card>
  `,
  styles: `
    @use '../portal';

    .text {
      padding: 1rem;
    }
  `,
})
export class PortalFeaturedAppComponent {
  readonly featuredApp = input.required<PortalApp>();
  readonly goToPortalApp = output<PortalApp>();
}
