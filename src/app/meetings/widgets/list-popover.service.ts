import { inject, Injectable } from '@angular/core';
import { PopoverService } from '@ui/frame/popover.service';
import { ListPopoverComponent, ListPopoverOption } from './list-popover.component';

/** Shows a few rows beside what was clicked. */
@Injectable({ providedIn: 'root' })
export class ListPopoverService {
  private readonly popovers = inject(PopoverService);

  display(options: ListPopoverOption[], event: Event): void {
    void this.popovers.open({
      component: ListPopoverComponent,
      componentProps: { options },
      event,
      cssClass: 'ov-menu list-popover',
    });
  }
}
