import { EnumValue } from '@core/api-model/enum';
import { InfoboothToggleEnum } from '@core/api-model/module.enums';
import { AppAction } from '@core/modules/module.models';

export const InfoPageIconToggle = { Img: 'img', Text: 'text', None: 'none' } as const;
export type InfoPageIconToggle = EnumValue<typeof InfoPageIconToggle>;

/** The API calls them booths. Lists hold neither banner, panels nor related pages. */
export interface InfoPage {
  id: number;
  title: string;
  icon_toggle: InfoPageIconToggle;
  icon_img?: string | null;
  icon_text?: string | null;
  /** Whether choosing it opens its page or runs its actions. */
  infobooth_toggle: InfoboothToggleEnum;
  actions?: AppAction[];
  banner_img?: string | null;
  content_panels?: { title: string; content: string }[];
  more?: InfoPage[];
}

export const InfoPageRouteParam = { infoPageId: 'infoPageId' } as const;
