import { DOCUMENT, inject, Injectable, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import type { ModalOptions, PopoverOptions } from '@ionic/angular';
import { pathOf } from '@core/routing/path-segments';
import { FocusService } from '../focus/focus.service';

export interface DialogModalOptions extends ModalOptions {
  /** For what belongs to no page, such as the terms or a call that rings. */
  staysOpen?: boolean;
}

export const STAYS_OPEN = 'data-stays-open';
const OVERLAYS = ':is(ion-modal, ion-popover, ion-alert, ion-action-sheet):not(.overlay-hidden)';
const OF_THE_PAGE = `${OVERLAYS}:not([${STAYS_OPEN}])`;

/**
 * Creates what lies above the page, without making the start wait for the code behind it, and closes it
 * when that page is left.
 */
@Injectable({ providedIn: 'root' })
export class OverlayService {
  private readonly document = inject(DOCUMENT);
  private readonly focus = inject(FocusService);
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);

  /** What was open when somebody set out for another page. What opens on the way is meant for that one. */
  private leftBehind: HTMLIonModalElement[] = [];

  constructor() {
    let path = pathOf(this.router.url);
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationStart) {
        // An address that only forwards is no page that anybody leaves.
        const forwards =
          event.navigationTrigger === 'imperative' && this.router.currentNavigation()?.extras.replaceUrl;
        if (!forwards)
          this.leftBehind = [...this.document.querySelectorAll<HTMLIonModalElement>(OF_THE_PAGE)];
      } else if (event instanceof NavigationEnd) {
        const former = path;
        path = pathOf(event.urlAfterRedirects);
        if (path !== former) for (const overlay of this.leftBehind) void overlay.dismiss();
        this.leftBehind = [];
      }
    });
  }

  async createModal({ staysOpen, ...options }: DialogModalOptions): Promise<HTMLIonModalElement> {
    const modal = await (await this.loadControllers()).modals.create(options);
    modal.toggleAttribute(STAYS_OPEN, !!staysOpen);
    return modal;
  }

  /** Opens a small card or menu beside what was clicked: `event` of the options is the click. */
  async openPopover(options: PopoverOptions): Promise<HTMLIonPopoverElement> {
    const popover = await (await this.loadControllers()).popovers.create(options);
    void this.focus.handleMenuFocus(popover);
    await popover.present();
    return popover;
  }

  isPageCovered(): boolean {
    return !!this.document.querySelector(OVERLAYS);
  }

  /** Uncovers the page, for what leads somewhere from above the dialogs: it may be the page that is open. */
  closePageOverlays(): void {
    for (const overlay of this.document.querySelectorAll<HTMLIonModalElement>(OF_THE_PAGE))
      void overlay.dismiss();
  }

  private async loadControllers() {
    const { OverlayControllers } = await import('./overlay-controllers');
    return this.injector.get(OverlayControllers);
  }
}
