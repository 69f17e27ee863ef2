/*
 * Shows the stored notifications as a stack and sends clicks and dismissals back to the store as
 * actions. It holds no list of its own: a toast leaves when the store's list no longer has it.
 * Rendering hooks open the host as a popover and keep the latest toast in view.
 */
import { afterNextRender, afterRenderEffect, Component, computed, ElementRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DIGEST_ID } from '@core/notifications/notifications.models';
import { NotificationsFacadeService } from '@core/notifications/store/notifications-facade.service';
import { NotificationsActions } from '@core/notifications/store/notifications.actions';
import { NotificationComponent } from './notification.component';

/** The toasts on screen. As a popover it lies above dialogs too. */
@Component({
  selector: 'ov-notifications',
  imports: [NotificationComponent],
  template: `
    @for (notification of notifications(); track notification.id) {
      <ov-notification
        animate.enter="ov-slide-in"
        animate.leave="ov-slide-out"
        [class.digest]="notification.id === DIGEST_ID"
        [attr.aria-live]="notification.id === DIGEST_ID ? 'off' : null"
        [notification]="notification"
        (dismissClicked)="dismiss(notification.id)"
        (handleClick)="press(notification.id)"
      />
    }
  `,
  styleUrl: './notifications.component.scss',
  host: { popover: 'manual', role: 'status', 'aria-atomic': 'false' },
})
export class NotificationsComponent {
  private readonly facade = inject(NotificationsFacadeService);

  /**
   * Templates see only members of the class, so the constant is repeated here.
   */
  protected readonly DIGEST_ID = DIGEST_ID;
  protected readonly notifications = toSignal(this.facade.getNotifications(), { initialValue: [] });
  /**
   * An id rather than the toast, so that removing an older one leaves the value equal and causes
   * no scrolling.
   */
  private readonly newest = computed(() => this.notifications().at(-1)?.id);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // An element must be in the document before it can be shown as a popover. Browsers without
    // popovers skip the call.
    afterNextRender(() => host.showPopover?.());
    // More than fit on a phone scroll, and the newest is in sight.
    afterRenderEffect(() => {
      // Runs after rendering, when the height already includes the new toast. An empty stack has
      // no newest id and is left alone.
      if (this.newest()) host.scrollTop = host.scrollHeight;
    });
  }

  protected dismiss(id: string): void {
    this.facade.dispatch(NotificationsActions.dismissNotification({ id }));
  }

  protected press(id: string): void {
    this.facade.dispatch(NotificationsActions.notificationClicked({ id }));
  }
}
