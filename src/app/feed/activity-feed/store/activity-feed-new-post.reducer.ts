import { createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { ActivityFeedApiActions, ActivityFeedPostModalActions } from './activity-feed.actions';

/** The one attachment of a new post: a photo or a video takes the place of whatever was there. */
export interface ActivityFeedNewPostState {
  addingPhoto?: boolean;
  image?: string;
  addingVideo?: boolean;
  /** In percent. */
  videoProgress?: number;
  /** Of the file on this device. */
  videoUrl?: string;
  videoId?: number;
}

type State = ActivityFeedNewPostState;

export const newPostReducer = createReducer<State>(
  {},
  on(ActivityFeedPostModalActions.addPhoto, (): State => ({ addingPhoto: true })),
  on(ActivityFeedApiActions.uploadImageSuccess, (_, { imageUrl }): State => ({ image: imageUrl })),
  on(ActivityFeedPostModalActions.addVideo, (_, { videoUrl }): State => ({ addingVideo: true, videoUrl })),
  on(ActivityFeedApiActions.uploadVideoProgress, (state, { progress }): State => ({
    ...state,
    videoProgress: progress,
  })),
  on(ActivityFeedApiActions.uploadVideoSuccess, ({ videoUrl }, { videoId }): State => ({
    videoUrl,
    videoId,
  })),
  on(
    ActivityFeedPostModalActions.removePhoto,
    ActivityFeedPostModalActions.removeVideo,
    ActivityFeedPostModalActions.cancelNewPost,
    ActivityFeedApiActions.uploadImageFailure,
    ActivityFeedApiActions.uploadVideoFailure,
    AppCoreActions.personChanged,
    (): State => ({}),
  ),
);
