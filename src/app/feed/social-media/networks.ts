import { SocialMediaModuleData, SocialSite } from './social-media.models';

/** One way in which the event is present in a network. */
export interface Network {
  site: SocialSite;
  name: string;
  /** A translation key. */
  label: string;
  /** Of its page below the module. Without one it opens on the network's own site. */
  path?: string[];
}

/** Those that the organiser has filled in, in the order in which they are listed. */
export function getNetworks(module: SocialMediaModuleData): Network[] {
  const { facebook_username: facebook, snapchat_username: snapchat, youtube_username: youtube } = module;
  const networks: Network[] = [
    { site: 'facebook', name: facebook, label: 'SOCIAL_MEDIA_FACEBOOK', path: ['facebook', facebook] },
    { site: 'instagram', name: module.instagram_username, label: 'SOCIAL_MEDIA_INSTAGRAM' },
    { site: 'linkedin', name: module.linkedin, label: 'SOCIAL_MEDIA_LINKEDIN' },
    { site: 'snapchat', name: snapchat, label: 'SOCIAL_MEDIA_SNAPCHAT', path: ['snapchat', snapchat] },
    { site: 'twitter', name: module.twitter_username, label: 'SOCIAL_MEDIA_TWITTER', path: ['twitter'] },
    { site: 'youtube', name: youtube, label: 'SOCIAL_MEDIA_YOUTUBE', path: ['youtube', youtube] },
    {
      site: 'twitter',
      name: listHashtags(module),
      label: 'SOCIAL_MEDIA_TWITTER_HASHTAG',
      path: ['twitter-hashtags'],
    },
  ];
  return networks.filter(({ name }) => name);
}

export function listHashtags({ twitter_hashtags }: SocialMediaModuleData): string {
  return twitter_hashtags?.join(', ') ?? '';
}
