import { MfaSecurityEnum } from '@core/api-model/app.enums';
import type { UserAuthInfo } from './auth.models';

/** Whether a login lacks its second factor: the app stays closed, and the login page asks for it. */
export function isMfaDue(
  { mfa_required, has_mfa_device }: UserAuthInfo['meta'],
  security: MfaSecurityEnum | undefined,
  hasDismissed: boolean,
): boolean {
  const isDemandedByServerOnly = security === MfaSecurityEnum.Email || security === MfaSecurityEnum.Hide;
  return mfa_required || (!isDemandedByServerOnly && !has_mfa_device && !hasDismissed);
}
