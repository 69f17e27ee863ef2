/*
 * Draws the left end of the toolbar from its inputs and reports clicks to its parent. It holds no
 * state of its own and doesn't navigate. The one decision made here is which button to show, if
 * any.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { MenuButtonType } from '../toolbar.service';

const BUTTONS = {
  [MenuButtonType.Menu]: { name: 'toolbar-menu-button', icon: 'menu', label: 'NAVIGATION_ARIA_LABEL_MENU' },
  [MenuButtonType.Apps]: {
    name: 'toolbar-portal-button',
    icon: 'apps',
    label: 'NAVIGATION_ARIA_LABEL_PORTAL',
  },
  [MenuButtonType.Home]: { name: 'toolbar-home-button', icon: 'home', label: 'NAVIGATION_ARIA_LABEL_HOME' },
};

@Component({
  selector: 'ov-toolbar-left',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './toolbar-left.component.html',
  styleUrls: ['../toolbar-button.scss', './toolbar-left.component.scss'],
})
export class ToolbarLeftComponent {
  readonly type = input<MenuButtonType>();
  /** There is a menu to open. */
  readonly showMenuButton = input(false);
  readonly canGoBack = input(false);
  readonly menuButtonClick = output<void>();
  readonly backClick = output<void>();

  /**
   * Only the menu button depends on `showMenuButton`: with it false, `Menu` gives undefined, while
   * `Home` and `Apps` still give their buttons. An undefined type, as before the modules are
   * known, gives none either.
   */
  protected readonly button = computed(() => {
    const type = this.type();
    return type && (type !== MenuButtonType.Menu || this.showMenuButton()) ? BUTTONS[type] : undefined;
  });
}
