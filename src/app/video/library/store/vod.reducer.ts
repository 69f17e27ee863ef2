/*
 * Holds what the library's pages show: the module, whether it is still being read, and the open
 * video with its playback tokens. Entering and leaving a video page both clear the video, so an
 * earlier one isn't shown while the next is read.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { Video } from '../../video.models';
import { VideoLibraryModuleData, VodActiveVideo } from '../vod.models';
import { VodActions } from './vod.actions';

interface VodState {
  module: VideoLibraryModuleData | undefined;
  isLoading: boolean;
  /** Of the video page, once it may be played. */
  video: VodActiveVideo | undefined;
}

/**
 * Loading starts as true, so that nothing looks empty before the first request. `getVODModule`
 * returns to this state, which drops the open video too.
 */
const initialState: VodState = { module: undefined, isLoading: true, video: undefined };

/** An answer may come when another video is on screen, or none. */
function changeVideo(state: VodState, id: number, change: (video: Video) => Video): VodState {
  const active = state.video;
  // With video 12 open, an answer for 12 changes it and keeps its tokens. An answer for 15 returns
  // the same state object, so selectors see no change.
  return active?.video.id === id ? { ...state, video: { ...active, video: change(active.video) } } : state;
}

/**
 * An unlike lowers the count if the video is still marked as liked: 8 becomes 7, and a repeated
 * success leaves it at 7.
 */
export const vodFeature = createFeature({
  name: 'vod',
  reducer: createReducer(
    initialState,
    on(VodActions.getVODModule, () => initialState),
    on(VodActions.getVODModuleSuccess, (state, { module }) => ({ ...state, module, isLoading: false })),
    on(VodActions.getVODModuleFailure, (state) => ({ ...state, isLoading: false })),
    on(VodActions.enterVideoPage, VodActions.leaveVideoPage, (state) => ({
      ...state,
      video: undefined,
    })),
    on(VodActions.getVideoPlaybackTokensSuccess, (state, { video, playbackTokens }) => ({
      ...state,
      video: { video, playbackTokens },
    })),
    on(VodActions.likeVideoSuccess, (state, { video }) => changeVideo(state, video.id, () => video)),
    on(VodActions.unlikeVideoSuccess, (state, { videoId }) =>
      changeVideo(state, videoId, (video) =>
        video.liked ? { ...video, liked: false, like_count: video.like_count - 1 } : video,
      ),
    ),
  ),
});
