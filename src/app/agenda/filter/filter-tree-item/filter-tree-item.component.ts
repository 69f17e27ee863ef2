/*
 * Draws a labelled checkbox that can be checked, unchecked or in between. A change is reported
 * without a value: the owner of the selections works out the new state and hands it back through
 * the input.
 */
import { Component, input, output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonItem } from '@ionic/angular/ion-item';
import { FilterState } from '../filter-dialog.service';

@Component({
  selector: 'ov-filter-tree-item',
  imports: [IonCheckbox, IonItem],
  template: `
    <ion-item lines="none">
      <ion-checkbox
        justify="start"
        labelPlacement="end"
        [checked]="state() === FilterState.Checked"
        [indeterminate]="state() === FilterState.Intermediate"
        (ionChange)="itemClick.emit()"
      >
        {{ text() }}
      </ion-checkbox>
    </ion-item>
  `,
  styleUrl: './filter-tree-item.component.scss',
})
export class FilterTreeItemComponent {
  readonly text = input.required<string>();
  readonly state = input.required<FilterState>();
  readonly itemClick = output<void>();

  /**
   * A template reaches only members of its class, hence this field.
   */
  protected readonly FilterState = FilterState;
}
