/*
 * Shows the portal's apps as cards and reports the one that was clicked, keeping no state and
 * leaving navigation to its parent. Each card shows the app's icon, or a phone symbol where there
 * is none, with its name and date.
 */
import { Component, input, output } from '@angular/core';
import { IonCard } from '@ionic/angular/ion-card';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { PortalDatePipe } from '../portal-date.pipe';
import { PortalApp } from '../portal.models';

/** Rows on small screens, a grid on wide ones. */
@Component({
  selector: 'ov-portal-list',
  imports: [IconComponent, IonCard, PortalDatePipe],
  template: `
    @for (app of portalApps(); track app.id) {
      <ion-card
        button
        role="listitem"
        [attr.data-row]="app.id"
        [class]="'ov-portal-list-item-' + app.related_app"
        (click)="goToPortalApp.emit(app)"
      >
        <div class="app">
          @if (app.list_icon) {
            <img class="picture" alt="" loading="lazy" [src]="app.list_icon" />
          } @else {
            <ov-icon class="picture" name="phone_iphone" />
          }
          <div>
            <h2>
              <bdi>{{ app.app_name }}</bdi>
            </h2>
            <p class="date" [innerHTML]="app | portalDate"></p>
          </div>
        </div>
      </ion-card>
    }
  `,
  styleUrl: './portal-list.component.scss',
  host: { class: 'ov-list-cards', role: 'list' },
})
export class PortalListComponent {
  /**
   * Ids must be unique, since the loop tracks cards by them. An empty array gives a list without
   * cards.
   */
  readonly portalApps = input.required<PortalApp[]>();
  /**
   * Emits the entry itself, so the parent needs no lookup by id.
   */
  readonly goToPortalApp = output<PortalApp>();
}
