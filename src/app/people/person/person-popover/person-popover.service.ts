/*
 * Decides in which form the card appears and loads its code when it is first needed. A call to
 * display goes through open, which checks the id and the screen's width, and ends in a sheet or a
 * popover with the same component, person and label. The methods for these two are public as well,
 * and a direct call passes by the id check and the guard against double clicks.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { OverlayService } from '@core/dialogs/overlay.service';
import { FocusService } from '@core/focus/focus.service';
import { BreakpointService, Breakpoints } from '@core/services/breakpoint.service';
import { getFullName } from '../person-name/name-parts';
import { getPersonId, PersonReference } from './person-reference';

/**
 * A share of the sheet's full height: one of 800 pixels shows 176.
 */
const SHEET_HEIGHT = 0.22;

/** Of the card, where the person is known by more than the id. */
const getName = (person: PersonReference) => ({ 'aria-label': getFullName(person) || null });

/** Opens the small card about a person: beside what was clicked or, on narrow screens, at the bottom. */
@Injectable({ providedIn: 'root' })
export class PersonPopoverService {
  private readonly breakpoints = inject(BreakpointService);
  private readonly focus = inject(FocusService);
  private readonly overlays = inject(OverlayService);

  private opening?: Promise<void>;

  /** A double click opens one card. */
  display(person: PersonReference, event: Event, showBackdrop: boolean): Promise<void> {
    // Calls made while a card is opening get the promise of the first, whatever person they name.
    // The field is cleared on failure too, so that an error doesn't block the next opening.
    this.opening ??= this.open(person, event, showBackdrop).finally(() => (this.opening = undefined));
    return this.opening;
  }

  private async open(person: PersonReference, event: Event, showBackdrop: boolean): Promise<void> {
    if (getPersonId(person) === undefined) return;
    // The width counts at this moment; a card already open doesn't change its form afterwards.
    const isNarrow = await firstValueFrom(this.breakpoints.is(({ width }) => width <= Breakpoints.Small));
    await (isNarrow
      ? this.displayBottomModal(person, showBackdrop)
      : this.displayPopover(person, event, showBackdrop));
  }

  async displayBottomModal(person: PersonReference, showBackdrop: boolean): Promise<void> {
    const modal = await this.overlays.createModal({
      component: await this.loadCard(),
      componentProps: { person },
      htmlAttributes: getName(person),
      showBackdrop,
      cssClass: 'person-popover-modal',
      breakpoints: [SHEET_HEIGHT],
      initialBreakpoint: SHEET_HEIGHT,
      handle: false,
    });
    // Not awaited, so the sheet is presented without waiting for the focus handling to end.
    void this.focus.handleMenuFocus(modal);
    await modal.present();
  }

  async displayPopover(person: PersonReference, event: Event, showBackdrop: boolean): Promise<void> {
    await this.overlays.openPopover({
      component: await this.loadCard(),
      componentProps: { person },
      htmlAttributes: getName(person),
      event,
      showBackdrop,
      cssClass: 'person-popover',
      side: 'bottom',
      alignment: 'center',
    });
  }

  /**
   * The dynamic import keeps the card out of the code that loads with this service. Later calls
   * get the module already loaded.
   */
  private async loadCard() {
    return (await import('./person-popover.component')).PersonPopoverComponent;
  }
}
