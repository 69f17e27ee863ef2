import { booleanAttribute, Component, computed, input } from '@angular/core';
import { FIRST_ICONS, FIRST_OUTLINED_ICONS, PACKED_ICONS } from './packed-icons';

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
    '[class]': 'font()',
  },
})
export class IconComponent {
  readonly name = input<string>();
  readonly outlined = input(false, { transform: booleanAttribute });

  protected readonly font = computed(() => {
    const font = this.outlined() ? 'material-icons-outlined' : 'material-icons';
    const name = this.name() ?? '';
    if ((this.outlined() ? FIRST_OUTLINED_ICONS : FIRST_ICONS).has(name)) return `${font} ov-first-icon`;
    return FIRST_ICONS.has(name) || PACKED_ICONS.has(name) ? `${font} ov-packed-icon` : font;
  });
}
