import { EnumValue } from '@core/api-model/enum';

/** The event's names in the networks. Each may be empty. */
export interface SocialMediaModuleData {
  id: number;
  facebook_username: string;
  twitter_username: string;
  twitter_hashtags?: string[] | null;
  youtube_username: string;
  snapchat_username: string;
  instagram_username: string;
  linkedin: string;
}

export type SocialSite = 'facebook' | 'instagram' | 'linkedin' | 'snapchat' | 'twitter' | 'youtube';

export interface TweetPage {
  statuses: Tweet[];
  /** Handed back as they are, to ask for older and for newer tweets. */
  max_id?: TweetId | null;
  since_id?: TweetId | null;
}

export type TweetId = string | number;

export interface Tweet {
  /** HTML, as the network sends it. */
  full_text: string;
  created_at: string;
  retweet_count: number;
  favorite_count: number;
  user: { name: string; screen_name: string; profile_image_url_https?: string | null };
  entities: {
    hashtags?: { text: string }[];
    urls?: { url: string; display_url: string }[];
    user_mentions?: { screen_name: string }[];
    symbols?: { text: string }[];
  };
  extended_entities?: { media?: TweetMedia[] };
  retweeted_status?: Tweet;
  quoted_status?: Tweet;
}

export const completeTweet = (tweet: Tweet): Tweet => ({
  ...tweet,
  full_text: tweet.full_text ?? '',
  user: { ...tweet.user, name: tweet.user?.name ?? '', screen_name: tweet.user?.screen_name ?? '' },
  entities: tweet.entities ?? {},
  retweeted_status: tweet.retweeted_status?.user ? completeTweet(tweet.retweeted_status) : undefined,
  quoted_status: tweet.quoted_status?.user ? completeTweet(tweet.quoted_status) : undefined,
});

export interface TweetMedia {
  type: 'photo' | 'video' | 'animated_gif';
  /** Its short link in the tweet's text. */
  url: string;
  media_url_https?: string;
  video_info?: { variants?: { url?: string }[] };
}

export const TwitterPageMode = { User: 'user', Hashtags: 'hashtags' } as const;
export type TwitterPageMode = EnumValue<typeof TwitterPageMode>;

/** Older tweets are next, newer ones previous. */
export type TweetScrollDirection = 'next' | 'previous';
