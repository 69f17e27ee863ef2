import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { OverlayService } from '@ui/frame/overlay.service';
import { NowNextItem } from './now-next.models';

@Injectable({ providedIn: 'root' })
export class NowNextDialogService {
  private readonly overlays = inject(OverlayService);

  /** Offers the items over the bottom of the screen until one is chosen, the prompt is closed or nobody subscribes. */
  display(nextItems: NowNextItem[]): Observable<never> {
    return new Observable((subscriber) => {
      let popover: HTMLIonPopoverElement | undefined;

      const open = async () => {
        const { NowNextDialogComponent } = await import('./now-next-dialog/now-next-dialog.component');
        if (subscriber.closed) return;
        popover = await this.overlays.createPopover({
          component: NowNextDialogComponent,
          componentProps: { nextItems },
          size: 'cover',
          side: 'bottom',
          cssClass: 'now-next-popover',
          animated: false,
        });
        await popover.present();
        if (subscriber.closed) void popover.dismiss();
        await popover.onDidDismiss();
        subscriber.complete();
      };
      open().catch((error: unknown) => {
        console.error(error);
        subscriber.complete();
      });

      return () => void popover?.dismiss();
    });
  }
}
