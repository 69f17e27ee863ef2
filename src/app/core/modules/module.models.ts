import { ActionEnum } from '@core/api-model/action.enums';
import { ModuleIconToggleEnum } from '@core/api-model/module.enums';
import { ModuleType } from '@core/routing/route-paths';

/** Something that the organiser attached to a menu entry, a page or a tile, run by `ActionHandlerService`. */
export interface AppAction {
  id?: number;
  action: ActionEnum;
  value: string;
}

/** One section of an event app. Each type has settings of its own, which only its feature reads. */
export interface Module {
  id: number;
  /** URL name of the app that the module belongs to. */
  app: string;
  type: ModuleType;
  name: string;
  icon_toggle: ModuleIconToggleEnum;
  icon_img?: string | null;
  icon_text?: string | null;
  is_visible: boolean;
  order: number;
  actions?: AppAction[];
}
