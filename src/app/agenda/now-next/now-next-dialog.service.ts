import { inject, Injectable } from '@angular/core';
import { PopoverService } from '@ui/frame/popover.service';
import { NowNextItem } from './now-next.models';

@Injectable({ providedIn: 'root' })
export class NowNextDialogService {
  private readonly popovers = inject(PopoverService);

  /** Offers the items over the bottom of the screen until one is chosen or the page is left. */
  async display(nextItems: NowNextItem[]): Promise<void> {
    const { NowNextDialogComponent } = await import('./now-next-dialog/now-next-dialog.component');
    await this.popovers.open({
      component: NowNextDialogComponent,
      componentProps: { nextItems },
      size: 'cover',
      side: 'bottom',
      cssClass: 'now-next-popover',
      animated: false,
    });
  }
}
