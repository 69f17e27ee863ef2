import { SocialInfo } from '@core/api-model/social-info';

/** People give whole addresses, addresses without "https://", or just their name in the network. */
export function getSocialUrl({ site, info }: SocialInfo, profileUrls: Record<string, string>): string {
  const text = info?.trim() ?? '';
  if (!text || /^https?:\/\//i.test(text)) return text;
  const profileUrl = profileUrls[site];
  return profileUrl && !text.includes('/')
    ? profileUrl + encodeURIComponent(text.replace(/^@/, ''))
    : `https://${text}`;
}
