import { inject, Injectable } from '@angular/core';
import { OverlayService } from '@core/dialogs/overlay.service';
import { NowNextItem } from './now-next.models';

@Injectable({ providedIn: 'root' })
export class NowNextDialogService {
  private readonly overlays = inject(OverlayService);

  /** Offers the items over the bottom of the screen until one is chosen or the page is left. */
  async display(nextItems: NowNextItem[]): Promise<void> {
    const { NowNextDialogComponent } = await import('./now-next-dialog/now-next-dialog.component');
    await this.overlays.openPopover({
      component: NowNextDialogComponent,
      componentProps: { nextItems },
      size: 'cover',
      side: 'bottom',
      cssClass: 'now-next-popover',
      animated: false,
    });
  }
}
