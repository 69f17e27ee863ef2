import { PlaybackTokens, Video } from '../video.models';

export const VodDisplayMode = { List: 'list', Section: 'section' } as const;

export interface VideoLibraryModuleData {
  /** One of `VodDisplayMode`, unless the platform knows one that this client doesn't. */
  display_mode: string;
  page_title: string | null;
  page_description: string | null;
  header_image: string | null;
}

export interface VideoSection {
  title: string;
  title_slug: string;
}

export interface VodActiveVideo {
  video: Video;
  playbackTokens: PlaybackTokens;
}
