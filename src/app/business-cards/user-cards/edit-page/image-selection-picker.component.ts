/*
 * Lets the user choose one of several tiles and writes its value into the form control that the
 * parent passes in. The mark on the chosen tile follows the control, so a value that is set
 * elsewhere moves it too.
 */
import { Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { injectControlValue } from './control-value';

export interface ImageSelectionOption {
  label: string;
  /**
   * Serves as the track key too, so it has to be unique within the list. Null is a choice like the
   * others and is marked when the control holds null.
   */
  value: string | null;
  src?: string;
}

/** Tiles of which one is chosen. */
@Component({
  selector: 'ov-image-selection-picker',
  imports: [IconComponent, TranslatePipe],
  template: `
    @for (option of options(); track option.value) {
      @let isChosen = option.value === value();
      <button
        type="button"
        [class.pictured]="option.src"
        [attr.aria-pressed]="isChosen"
        (click)="control().setValue(option.value)"
      >
        @if (option.src) {
          <img alt="" [src]="option.src" />
        }
        <span>{{ option.label | translate }}</span>
        @if (isChosen) {
          <ov-icon name="check_circle" />
        }
      </button>
    } @empty {
      @for (tile of placeholders; track tile) {
        <div class="placeholder"></div>
      }
    }
  `,
  styleUrl: './image-selection-picker.component.scss',
})
export class ImageSelectionPickerComponent {
  readonly control = input.required<FormControl<string | null>>();
  /**
   * May be left undefined while the options are still on their way; the template then draws the
   * placeholders, as it does for an empty list.
   */
  readonly options = input<ImageSelectionOption[]>();

  protected readonly placeholders = [0, 1, 2, 3, 4, 5];
  protected readonly value = injectControlValue<string | null>(this.control);
}
