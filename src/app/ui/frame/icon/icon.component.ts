import { booleanAttribute, Component, input } from '@angular/core';

/**
 * A glyph of the icon font, as large as its text would be at 1.5 rem and in the colour around it. Screen
 * readers skip it: the control that holds it needs a name.
 */
@Component({
  selector: 'ov-icon',
  template: '{{ name() }}',
  host: {
    'aria-hidden': 'true',
    translate: 'no',
    '[class.material-icons]': '!outlined()',
    '[class.material-icons-outlined]': 'outlined()',
  },
})
export class IconComponent {
  readonly name = input<string>();
  readonly outlined = input(false, { transform: booleanAttribute });
}
