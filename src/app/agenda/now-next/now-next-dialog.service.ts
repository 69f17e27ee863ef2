import { inject, Injectable, Injector } from '@angular/core';
import { Observable } from 'rxjs';
import { NowNextItem } from './now-next.models';

@Injectable({ providedIn: 'root' })
export class NowNextDialogService {
  private readonly injector = inject(Injector);

  /** Offers the items over the bottom of the screen until one is chosen, the prompt is closed or nobody subscribes. */
  display(nextItems: NowNextItem[]): Observable<never> {
    return new Observable((subscriber) => {
      let popover: HTMLIonPopoverElement | undefined;

      const open = async () => {
        const [{ PopoverController }, { NowNextDialogComponent }] = await Promise.all([
          import('@ionic/angular/popover-controller'),
          import('./now-next-dialog/now-next-dialog.component'),
        ]);
        if (subscriber.closed) return;
        popover = await this.injector.get(PopoverController).create({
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
