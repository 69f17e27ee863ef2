/*
 * Draws one toast and reports what is done with it. The parent decides what a click or a dismissal
 * means; a button's own work is run here through the notifications service. Both kinds of press
 * may first clear what covers the page.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OverlayService } from '@core/dialogs/overlay.service';
import { InAppNotification, ShownNotificationButton } from '@core/notifications/notifications.models';
import { NotificationsService } from '@core/notifications/notifications.service';
import { SidebarService } from '@shell/layout/sidebar.service';
import { IconComponent } from '@ui/frame/icon/icon.component';

/**
 * Shared by every toast, so neighbours in order of creation differ: the first gets an empty
 * string, the second a no-break space, the third an empty string again.
 */
let count = 0;

@Component({
  selector: 'ov-notification',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './notification.component.html',
  styleUrl: './notification.component.scss',
})
export class NotificationComponent {
  private readonly overlays = inject(OverlayService);
  private readonly service = inject(NotificationsService);
  private readonly sidebars = inject(SidebarService);

  readonly notification = input<InAppNotification>();
  readonly dismissClicked = output<void>();
  readonly handleClick = output<void>();

  /**
   * Takes a single text, a list or nothing: ['A', '', 'B'] gives two lines, and a missing message
   * gives none.
   */
  protected readonly lines = computed(() => [this.notification()?.message ?? []].flat().filter(Boolean));
  /** Browsers tell screen readers nothing of a toast that reads like the one before. */
  protected readonly difference = count++ % 2 ? '\u00a0' : '';

  protected press(): void {
    // A toast that leads nowhere leaves open dialogs alone.
    if (this.notification()?.action) this.uncoverPage();
    this.handleClick.emit();
  }

  protected run(button: ShownNotificationButton): void {
    // Has to come before the button runs, or it would close what the button opens.
    this.uncoverPage();
    this.service.runButton(button);
    this.handleClick.emit();
  }

  /** A toast lies above menus and dialogs, and what it leads to must not open behind them. */
  private uncoverPage(): void {
    this.overlays.closePageOverlays();
    void this.sidebars.close();
  }
}
