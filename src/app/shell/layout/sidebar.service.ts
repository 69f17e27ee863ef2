import { inject, Injectable } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { EnumValue } from '@core/api-model/enum';
import { FocusService } from '@ui/frame/focus.service';

export const SidebarSide = { Left: 'left', Right: 'right' } as const;
export type SidebarSide = EnumValue<typeof SidebarSide>;

/** Opens, closes and enables the layout's two menus. */
@Injectable({ providedIn: 'root' })
export class SidebarService {
  private readonly menus = inject(MenuController);
  private readonly focus = inject(FocusService);

  async open(side: SidebarSide): Promise<void> {
    if (!(await this.menus.open(side))) return;
    const menu = await this.menus.get(side);
    const trap = await this.focus.trapFocusByElementId(`${side}-menu`);
    menu?.addEventListener('ionDidClose', () => trap?.destroy(), { once: true });
  }

  async close(side: SidebarSide): Promise<void> {
    await this.menus.close(side);
  }

  async enable(side: SidebarSide, enabled: boolean): Promise<void> {
    await this.menus.enable(enabled, side);
  }
}
