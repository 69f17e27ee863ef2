import { PrivacyEnum } from '@core/api-model/app.enums';
import type { AppSettings } from '@core/store/app-settings.models';

/** Whether an app shows itself to people who neither log in nor know a passcode. */
export const isOpenToGuests = ({ privacy, toggle_passcode }: AppSettings): boolean =>
  privacy === PrivacyEnum.Public && !toggle_passcode;
