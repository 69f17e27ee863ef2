/** Somebody's account on a social network. */
export interface SocialInfo {
  uuid?: string;
  site: string;
  info: string;
  profile?: number;
}
