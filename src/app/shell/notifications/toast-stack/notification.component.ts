import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { InAppNotification, ShownNotificationButton } from '../notifications.models';
import { NotificationsService } from '../notifications.service';

@Component({
  selector: 'ov-notification',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './notification.component.html',
  styleUrl: './notification.component.scss',
})
export class NotificationComponent {
  private readonly service = inject(NotificationsService);

  readonly notification = input<InAppNotification>();
  readonly dismissClicked = output<void>();
  readonly handleClick = output<void>();

  protected readonly lines = computed(() => [this.notification()?.message ?? []].flat());

  protected run(button: ShownNotificationButton): void {
    this.service.runButton(button);
    this.handleClick.emit();
  }
}
