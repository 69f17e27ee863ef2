/*
 * Lists the given actions as buttons, leaves out the hidden ones, and closes its own popover after
 * a click. PopoverMenuService hands in `items` through `componentProps`; a click then goes to
 * `run`, which calls the item's action.
 */
import { Component, computed, input } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonList } from '@ionic/angular/ion-list';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { IconComponent } from '../icon/icon.component';
import { PopoverMenuItem } from './popover-menu-item';

@Component({
  selector: 'ov-popover-menu',
  imports: [IconComponent, IonItem, IonLabel, IonList, TranslatePipe],
  template: `
    <ion-list lines="none">
      @for (item of shownItems(); track item) {
        <ion-item button [detail]="false" [attr.cdkFocusInitial]="$first ? '' : null" (click)="run(item)">
          @if (item.icon) {
            <ov-icon slot="start" [name]="item.icon" />
          }
          <ion-label>{{ item.label | translate }}</ion-label>
        </ion-item>
      }
    </ion-list>
  `,
})
export class PopoverMenuComponent {
  private readonly closeDialog = injectCloseDialog();

  readonly items = input<PopoverMenuItem[]>([]);

  /**
   * Filtered before the template counts, so `$first` marks the first visible item for the initial
   * focus even when `items` begins with a hidden one.
   */
  protected readonly shownItems = computed(() => this.items().filter(({ hidden }) => !hidden));

  /**
   * An action that throws leaves the menu open, since the closing comes after it.
   */
  protected run(item: PopoverMenuItem): void {
    item.action();
    // The action may have opened a dialog above this menu, so not the topmost one is closed but this one.
    this.closeDialog();
  }
}
