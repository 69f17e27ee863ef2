import { AuthenticatedPerson } from '@core/login/auth.models';
import { AppSettings } from '@core/store/app-settings.models';

/** What somebody's QR code holds: the code of their badge, or else the address of their page. */
export function getQrData(
  { id, badge_code }: Pick<AuthenticatedPerson, 'id' | 'badge_code'>,
  { url_name, custom_domains }: Pick<AppSettings, 'url_name' | 'custom_domains'>,
  siteUrl: string,
): string {
  if (badge_code) return badge_code;
  const domain = [custom_domains].flat().find(Boolean);
  const site = domain?.replace(/^(?!https?:\/\/)/i, 'https://') ?? new URL(siteUrl, document.baseURI).href;
  return `${site.replace(/\/$/, '')}/${url_name}/people/${id}`;
}
