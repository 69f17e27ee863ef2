/*
 * Offers a set of buttons that can each be on or off, and keeps the values of those that are on as
 * a string list in a form control. The component has no state of its own: a click writes a new
 * list into the control, and the control's value comes back as a signal from which the template
 * works out which buttons are pressed.
 */
import { Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { injectControlValue } from './control-value';

export interface ToggleListOption {
  label: string;
  value: string;
}

/** Buttons that put their values into a list, and take them out again. */
@Component({
  selector: 'ov-toggle-list',
  imports: [IconComponent, TranslatePipe],
  template: `
    @for (option of options(); track option.value) {
      @let isOn = !!values()?.includes(option.value);
      <button type="button" [attr.aria-pressed]="isOn" (click)="toggle(option.value)">
        {{ option.label | translate }}
        @if (isOn) {
          <ov-icon name="check_circle" />
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: 0.5rem;

      @media (width > 992px) {
        grid-template-columns: repeat(3, minmax(0, 1fr));
      }
    }

    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 0.25rem;
      min-block-size: 2.75rem;
      padding: 0.25rem 0.75rem;
      border: 1px solid var(--ov-muted-text-color);
      border-radius: var(--ov-radius-small);
      background: none;
      color: inherit;
      font-size: 0.9375rem;
      font-weight: 500;
      text-align: start;
      overflow-wrap: anywhere;
    }

    [aria-pressed='true'] {
      border-color: var(--ov-primary-color);
      background: var(--ov-primary-color);
      color: var(--ov-text-on-primary-color);
    }

    ov-icon {
      flex: none;
      font-size: 1.25rem;
    }
  `,
})
export class ToggleListComponent {
  readonly control = input.required<FormControl<string[]>>();
  readonly options = input.required<ToggleListOption[]>();

  /**
   * Undefined until the control's value has first been read, which is why the template uses "?."
   * on it.
   */
  protected readonly values = injectControlValue<string[]>(this.control);

  protected toggle(value: string): void {
    const values = this.control().value;
    // Sets a new array, since one changed in place would count as equal for the signal behind
    // values() and the buttons would not update. It also leaves the array with which the control
    // was created untouched. New values go to the end: "phone" turns ['title', 'email'] into
    // ['title', 'email', 'phone'], and "title" then leaves ['email', 'phone']. The order thus
    // follows the clicks and not the options.
    this.control().setValue(
      values.includes(value) ? values.filter((other) => other !== value) : [...values, value],
    );
  }
}
