import { inject, Injectable } from '@angular/core';
import { defer, Observable, switchMap } from 'rxjs';
import { PopoverService } from '@ui/frame/popover.service';
import { NowNextItem } from './now-next.models';

@Injectable({ providedIn: 'root' })
export class NowNextDialogService {
  private readonly popovers = inject(PopoverService);

  /** Offers the items over the bottom of the screen until one is chosen or the page is left. */
  display(nextItems: NowNextItem[]): Observable<unknown> {
    return defer(() => import('./now-next-dialog/now-next-dialog.component')).pipe(
      switchMap(({ NowNextDialogComponent }) =>
        this.popovers.open({
          component: NowNextDialogComponent,
          componentProps: { nextItems },
          size: 'cover',
          side: 'bottom',
          cssClass: 'now-next-popover',
          animated: false,
        }),
      ),
    );
  }
}
