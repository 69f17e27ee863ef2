/*
 * Presents one option and can report it for removal, while the change itself is left to the
 * parent.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ChiplistIcon, ChiplistOption } from '../form-input-chiplist/chiplist-option';

@Component({
  selector: 'ov-form-input-chiplist-option',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './form-input-chiplist-option.component.html',
  styleUrl: './form-input-chiplist-option.component.scss',
})
export class FormInputChiplistOptionComponent {
  readonly option = input.required<ChiplistOption>();
  readonly hideRemove = input(false);
  readonly removeOption = output<ChiplistOption>();

  /**
   * Brings both notations of an icon into one shape: the text 'star' becomes `{ icon: 'star' }`
   * without colours, an object passes unchanged, and no icon stays `undefined`.
   */
  protected readonly icon = computed((): Partial<ChiplistIcon> | undefined => {
    const { icon } = this.option();
    return typeof icon === 'string' ? { icon } : icon;
  });
}
