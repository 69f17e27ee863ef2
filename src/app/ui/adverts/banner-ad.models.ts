export interface BannerAd {
  id: number;
  image: string;
  /** An advert without one leads nowhere. */
  url?: string | null;
}
