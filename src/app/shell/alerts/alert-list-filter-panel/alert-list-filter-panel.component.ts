import { Component, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { AlertListFilter } from '../alerts.models';

/** Narrows the inbox to read or unread entries, and changes all entries at once. */
@Component({
  selector: 'ov-alert-list-filter-panel',
  imports: [IonButton, IonCheckbox, TranslatePipe],
  templateUrl: './alert-list-filter-panel.component.html',
  styleUrl: './alert-list-filter-panel.component.scss',
})
export class AlertListFilterPanelComponent {
  readonly disabled = input(false);
  readonly setFilter = output<AlertListFilter>();
  readonly markAllRead = output<void>();
  readonly archiveAll = output<void>();

  protected readonly unread = signal(true);
  protected readonly read = signal(true);

  /** Everything is listed with both boxes checked, and with none. */
  protected applyFilter(): void {
    if (this.unread() === this.read()) this.setFilter.emit(AlertListFilter.All);
    else this.setFilter.emit(this.read() ? AlertListFilter.Read : AlertListFilter.Unread);
  }
}
