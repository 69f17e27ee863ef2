import { DOCUMENT, inject, Injectable } from '@angular/core';
import { focusElement, FocusTrap } from './focus-trap';
import { HEARD_AS_LOST_MS } from './keep-focus';

/** Where the keyboard is while dialogs and menus open and close. */
@Injectable({ providedIn: 'root' })
export class FocusService {
  private readonly document = inject(DOCUMENT);

  /** Whoever asked for the trap ends it with `destroy`. */
  async trapFocusOnElement(element: HTMLElement): Promise<FocusTrap> {
    const trap = new FocusTrap(element);
    // What the caller has just made visible takes focus only once it is drawn.
    await new Promise((resolve) => setTimeout(resolve));
    trap.focusInitialElement();
    return trap;
  }

  /**
   * Call it for a dialog that was created and isn't presented yet. After the dialog the focus goes to the
   * element with the given id, or without one back to where it was. If that has gone with its page, or with a
   * menu that was just closing, it goes to where it was wanted while the dialog still held it.
   */
  async handleModalFocus(modal: HTMLIonModalElement, focusAfterId?: string): Promise<void> {
    const previous = this.document.activeElement;
    const trap = new FocusTrap(modal);
    const start = (): void => {
      const { activeElement } = this.document;
      // Something in the dialog may have taken the focus already.
      if (activeElement === modal || !modal.contains(activeElement)) trap.focusInitialElement();
    };
    modal.addEventListener('ionModalDidPresent', start, { once: true });
    await this.whenDismissed(modal, trap, (wanted) => {
      const next = previous?.isConnected && previous !== this.document.body ? previous : wanted;
      if (focusAfterId !== undefined) this.focusElementById(focusAfterId);
      else if (next) focusElement(next as HTMLElement, { preventScroll: true });
    });
  }

  /** Call it before a menu or card is presented. What it opens wants the focus while it still holds that. */
  async handleMenuFocus(menu: HTMLIonPopoverElement | HTMLIonModalElement): Promise<void> {
    const start = (): void => {
      const marked = menu.querySelector<HTMLElement>('[cdkFocusInitial]');
      if (marked) focusElement(marked);
    };
    menu.addEventListener('ionPopoverDidPresent', start, { once: true });
    await this.whenDismissed(menu, new FocusTrap(menu), (wanted) => {
      if (wanted) setTimeout(() => focusElement(wanted), HEARD_AS_LOST_MS);
    });
  }

  focusElementById(id: string): HTMLElement | undefined {
    return this.focus(this.document.getElementById(id));
  }

  focusElementBySelector(selector: string): HTMLElement | undefined {
    return this.focus(this.document.querySelector<HTMLElement>(selector));
  }

  /** `act` is told what wanted the focus outside of the dialog meanwhile. */
  private async whenDismissed(
    dialog: HTMLIonModalElement | HTMLIonPopoverElement,
    trap: FocusTrap,
    act: (wanted?: HTMLElement) => void,
  ): Promise<void> {
    let wanted: HTMLElement | undefined;
    const note = ({ target }: FocusEvent): void => {
      if (target instanceof HTMLElement && !trap.holds(target)) wanted = target;
    };
    this.document.addEventListener('focus', note, true);
    await dialog.onDidDismiss();
    this.document.removeEventListener('focus', note, true);
    trap.destroy();
    act(wanted);
  }

  private focus(element: HTMLElement | null): HTMLElement | undefined {
    if (element) focusElement(element);
    return element ?? undefined;
  }
}
