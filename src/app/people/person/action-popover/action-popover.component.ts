/*
 * Shows a phone number, an email address or a website, which can be copied or put to use. The kind
 * selects the icon and texts from a table and decides which method of the URL service opens the
 * content. Both ways end the popover, and copying also reports its outcome in a toast.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { ToastService } from '@core/notifications/toast.service';
import { toOutsideLink } from '@core/rest/outside-link';
import { UrlUtilityService } from '@core/rest/url-utility.service';
import { WindowToken } from '@core/services/window.token';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ActionPopoverType } from './action-popover-type';

/**
 * Keyed by the type of the popover, so a kind added there won't compile until it has a look here.
 * The texts are translation keys.
 */
const LOOKS: Record<ActionPopoverType, { icon: string; header: string; hint: string; toast: string }> = {
  email: {
    icon: 'email',
    header: 'ACTION_POPOVER_EMAIL_HEADER',
    hint: 'ACTION_POPOVER_EMAIL_HINT',
    toast: 'ACTION_POPOVER_EMAIL_TOAST',
  },
  phone: {
    icon: 'phone',
    header: 'ACTION_POPOVER_PHONE_HEADER',
    hint: 'ACTION_POPOVER_PHONE_HINT',
    toast: 'ACTION_POPOVER_PHONE_TOAST',
  },
  website: {
    icon: 'launch',
    header: 'ACTION_POPOVER_WEBSITE_HEADER',
    hint: 'ACTION_POPOVER_WEBSITE_HINT',
    toast: 'ACTION_POPOVER_WEBSITE_TOAST',
  },
};

/** One contact detail, to copy or to use. */
@Component({
  selector: 'ov-action-popover',
  imports: [IconComponent, IonButton, TranslatePipe],
  templateUrl: './action-popover.component.html',
  styleUrl: './action-popover.component.scss',
})
export class ActionPopoverComponent {
  protected readonly close = injectCloseDialog();
  private readonly toasts = inject(ToastService);
  private readonly urls = inject(UrlUtilityService);
  private readonly window = inject(WindowToken);

  readonly actionType = input.required<ActionPopoverType>();
  readonly actionContent = input.required<string>();

  protected readonly look = computed(() => LOOKS[this.actionType()]);
  /** Some websites could start programs of the device, and may only be read. */
  protected readonly canAct = computed(
    () => this.actionType() !== ActionPopoverType.Website || !!toOutsideLink(this.actionContent()),
  );

  protected async copy(): Promise<void> {
    // Closes without waiting for the clipboard, so the toast is what tells the user how it went.
    // The inputs can still be read afterwards.
    this.close();
    try {
      // Browsers may refuse this, and offer no clipboard at all on pages without a secure context.
      // Both failures land in the `catch`, the first because the promise is awaited.
      await this.window.navigator.clipboard.writeText(this.actionContent());
      this.toasts.success(this.look().toast);
    } catch {
      this.toasts.error();
    }
  }

  /**
   * Passes the content on as it is; the kind alone decides how it is opened.
   */
  protected act(): void {
    const content = this.actionContent();
    switch (this.actionType()) {
      case ActionPopoverType.Phone:
        this.urls.openPhoneNumber(content);
        break;
      case ActionPopoverType.Email:
        this.urls.openEmail(content);
        break;
      case ActionPopoverType.Website:
        this.urls.open(content);
    }
    // Comes last, so the popover stays open if opening the content throws.
    this.close();
  }
}
