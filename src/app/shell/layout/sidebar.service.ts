import { inject, Injectable } from '@angular/core';
import type { MenuControllerI } from '@ionic/core/components';
import { EnumValue } from '@core/api-model/enum';
import { focusElement } from '@core/focus/focus-trap';
import { FocusService } from '@core/focus/focus.service';
import { DIALOGS } from '@core/focus/keep-focus';
import { I18nService } from '@core/i18n/i18n.service';
import { WindowToken } from '@core/services/window.token';
import { BackLayer, closeOnBack } from '@ui/frame/close-on-back';

export const SidebarSide = { Left: 'left', Right: 'right' } as const;
export type SidebarSide = EnumValue<typeof SidebarSide>;

/** Screen readers know of the page again only a moment after a menu has closed. */
const HEARD_MS = 100;
/** They keep silent about the first place after one that has vanished, so the keyboard stops over at a hidden text. */
const STOPOVER = 'ov-app-layout > [role="status"]';

/** Opens and closes the layout's two menus. */
@Injectable({ providedIn: 'root' })
export class SidebarService {
  private readonly focus = inject(FocusService);
  private readonly i18n = inject(I18nService);

  private menus?: MenuControllerI;

  /** A menu that is still sliding in doesn't listen. */
  private opening?: Promise<boolean>;

  constructor() {
    // Every other way to another page leads through the menu, or closes it.
    inject(WindowToken).addEventListener('popstate', () => void this.close());
    closeOnBack(
      BackLayer.Menu,
      () => void this.close(),
      () => !!document.querySelector('ion-menu.show-menu'),
    );
  }

  /** The menus' code comes once one of them shows or the first page stands. Until then both are closed. */
  async load(): Promise<MenuControllerI> {
    return (this.menus = (await import('./menu-controller')).menuController);
  }

  async open(side: SidebarSide): Promise<void> {
    const opener = document.activeElement as HTMLElement;
    this.opening = this.openOnceLoaded(side);
    // The menu hears the key only once it stands and has the focus.
    const closeOnEscape = ({ key }: KeyboardEvent) => void (key === 'Escape' && this.close(side));
    document.addEventListener('keydown', closeOnEscape);
    const isOpen = await this.opening.finally(() => document.removeEventListener('keydown', closeOnEscape));
    if (!isOpen) return;
    const menu = document.getElementById(`${side}-menu`)!;
    const stopOver = (): void => {
      const place = document.querySelector<HTMLElement>(STOPOVER);
      // Safari gives a pressed button no focus.
      if (place && isLost() && opener !== document.body) focusElement(place, { preventScroll: true });
    };
    menu.addEventListener('ionDidClose', stopOver, { once: true });
    // It can be closed before the keyboard has been caught in it.
    const [trap] = await Promise.all([this.focus.trapFocusOnElement(menu), this.whenUncovered()]);
    trap.destroy();
    // Unless the choice in the menu has led elsewhere.
    if (isLost()) opener.focus();
  }

  /** Without a side, whichever is open. */
  async close(side?: SidebarSide): Promise<void> {
    await this.opening?.catch(() => false);
    await this.menus?.close(side);
  }

  /** Resolves when no menu, dialog or splash screen lies over the page and keeps the keyboard away. */
  async whenUncovered(): Promise<void> {
    await this.opening?.catch(() => false);
    const menu = await this.menus?.getOpen();
    if (menu) {
      await new Promise((resolve) => menu.addEventListener('ionDidClose', resolve, { once: true }));
      await new Promise((resolve) => setTimeout(resolve, HEARD_MS));
    }
    await this.i18n.textsSettled;
    await document.querySelector<HTMLIonModalElement>(`:is(${DIALOGS}):not(.overlay-hidden)`)?.onDidDismiss();
  }

  /** Who has pressed something else meanwhile no longer waits for the menu. */
  private async openOnceLoaded(side: SidebarSide): Promise<boolean> {
    let hasMovedOn = false;
    document.addEventListener('click', () => (hasMovedOn = true), { capture: true, once: true });
    const menus = await this.load();
    return !hasMovedOn && menus.open(side);
  }
}

/** A menu that has just gone may still count as focused. */
const isLost = (): boolean => !!document.activeElement?.matches(`body, ion-menu, ion-menu *, ${STOPOVER}`);
