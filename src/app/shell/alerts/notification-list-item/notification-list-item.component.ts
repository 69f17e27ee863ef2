/*
 * Draws one notification as an inbox card, with its HTML message turned into plain text. Clicks
 * only travel upwards: the component emits them and changes nothing itself, so the parent has to
 * act on them and pass the changed notification or moving flag back in.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiNotification } from '../alerts.models';
import { InboxCardComponent } from '../inbox-card/inbox-card.component';
import { RealtimeNotificationsService } from '../realtime-notifications.service';

/** An entry of the inbox about something that happened, such as a message in a chat. */
@Component({
  selector: 'ov-notification-list-item',
  imports: [InboxCardComponent, IonButton, TranslatePipe],
  template: `
    <ov-inbox-card
      [title]="content().title"
      [time]="notification().created"
      [read]="notification().read"
      [archived]="notification().archived"
      [highlighted]="!notification().read"
      [isMoving]="isMoving()"
      (markAsRead)="markAsRead.emit()"
      (archive)="archive.emit()"
      (unarchive)="unarchive.emit()"
    >
      @for (line of content().message; track $index) {
        <p class="ov-own-direction">{{ line }}</p>
      }
      <ion-button fill="outline" [attr.aria-description]="content().title" (click)="actionClicked.emit()">
        {{ 'ALERTS_NOTIFICATION_VIEW' | translate }}
      </ion-button>
    </ov-inbox-card>
  `,
  styleUrl: './notification-list-item.component.scss',
})
export class NotificationListItemComponent {
  private readonly notifications = inject(RealtimeNotificationsService);

  readonly notification = input.required<ApiNotification>();
  readonly isMoving = input(false);
  readonly actionClicked = output<void>();
  readonly archive = output<void>();
  readonly markAsRead = output<void>();
  readonly unarchive = output<void>();

  /**
   * The template reads this several times, but computed parses again only after the notification
   * input has changed. A message with the h2 "Hi" and the paragraphs "A" and "B" gives the title
   * "Hi" and two lines. Without an h2 the title is undefined, which the card accepts.
   */
  protected readonly content = computed(() =>
    this.notifications.convertHtmlNotificationToObject(this.notification().message),
  );
}
