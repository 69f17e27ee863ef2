/*
 * Shows the options it is given and keeps the active one in view. Cancelling the default of
 * `mousedown` on the host keeps a click in the list from taking the focus.
 */
import { afterRenderEffect, Component, ElementRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChiplistOption } from '../form-input-chiplist/chiplist-option';
import { FormInputChiplistOptionComponent } from '../form-input-chiplist-option/form-input-chiplist-option.component';

/** The options that a chip list offers. The focus stays in the search field. */
@Component({
  selector: 'ov-form-input-chiplist-drawer',
  imports: [FormInputChiplistOptionComponent, TranslatePipe],
  templateUrl: './form-input-chiplist-drawer.component.html',
  styleUrl: './form-input-chiplist-drawer.component.scss',
  host: { '(mousedown)': '$event.preventDefault()' },
})
export class FormInputChiplistDrawerComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly id = input.required<string>();
  readonly label = input.required<string>();
  readonly options = input<ChiplistOption[]>([]);
  readonly activeIndex = input(-1);
  readonly selectOption = output<ChiplistOption>();

  constructor() {
    // Reading `activeIndex` is what makes the effect run again; its value isn't used. It runs
    // after rendering, so the query finds the updated DOM, and `nearest` scrolls no further than
    // needed.
    afterRenderEffect(() => {
      this.activeIndex();
      this.host.querySelector('[aria-selected="true"]')?.scrollIntoView({ block: 'nearest' });
    });
  }
}
