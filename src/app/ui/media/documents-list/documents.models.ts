import { IconToggleEnum } from '@core/api-model/document.enums';

/** A file that the organiser attached to the event, or to something in it. */
export interface Document {
  id: number;
  name: string;
  mimetype: string;
  icon_toggle: IconToggleEnum;
  thumbnail?: string | null;
  link: string;
}

export interface DocumentModuleData {
  /** Id of the module. */
  module: number;
}
