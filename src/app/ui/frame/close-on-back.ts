import { DOCUMENT, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';
import { OverlayService } from '@core/dialogs/overlay.service';

/** What lies further up is closed first. The kit's dialogs lie above all of these. */
export const BackLayer = { Page: 0, Panel: 1, Popup: 2, Menu: 3 } as const;

/** The kit asks with it who could do something about a press of Android's Back button. The highest priority does. */
interface BackButtonEvent extends Event {
  detail: { register(priority: number, act: () => void): void };
}

/** Has Android's Back button close what the component shows, unless a dialog lies above it, such as one with a draft. */
export function closeOnBack(layer: number, close: () => void, isOpen = () => true): void {
  const overlays = inject(OverlayService);
  fromEvent<BackButtonEvent>(inject(DOCUMENT), 'ionBackButton')
    .pipe(takeUntilDestroyed())
    .subscribe(({ detail }) => !overlays.isPageCovered() && isOpen() && detail.register(layer, close));
}
