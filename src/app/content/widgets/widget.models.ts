import { AppAction } from '@core/modules/module.models';

export interface WidgetRow {
  uuid: string;
  /** Id of the module. */
  widget: number;
  order: number;
  /** Of its tiles, in percent of the wall's width. */
  height: number | string;
}

/** A tile. */
export interface WidgetColumn {
  uuid: string;
  row: string;
  order: number;
  /** Its width in percent of the wall's. */
  flex: number;
  icon_image?: string | null;
  overlay_text?: string | null;
  actions?: AppAction[];
}
