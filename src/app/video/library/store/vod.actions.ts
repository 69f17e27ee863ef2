/*
 * Defines the events that the video library's reducer and effects respond to. The creators' names
 * follow from the event texts: 'Get VOD Module' becomes `getVODModule`, so rewording an event
 * renames its creator.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Video } from '../../video.models';
import { VideoLibraryModuleData, VodActiveVideo } from '../vod.models';

export const VodActions = createActionGroup({
  source: 'VOD',
  events: {
    'Get VOD Module': props<{ moduleId: number }>(),
    'Get VOD Module Success': props<{ module: VideoLibraryModuleData }>(),
    'Get VOD Module Failure': emptyProps(),
    'Enter Video Page': props<{ videoId: number }>(),
    'Get Video Playback Tokens Success': props<VodActiveVideo>(),
    /** The error is a text that may be shown. */
    'Get Video Playback Tokens Failure': props<{ error: string }>(),
    'Leave Video Page': emptyProps(),
    'Like Video': props<{ videoId: number }>(),
    'Like Video Success': props<{ video: Video }>(),
    'Like Video Failure': props<{ error: HttpErrorResponse }>(),
    'Unlike Video': props<{ videoId: number }>(),
    'Unlike Video Success': props<{ videoId: number }>(),
    'Unlike Video Failure': props<{ error: HttpErrorResponse }>(),
    'Play Video': props<{ video: Video }>(),
  },
});

/**
 * Liking and unliking a video share this key, so both count as the same running write. The video
 * page asks for it to learn whether either is under way. Video 12 gives `video-like-12`.
 */
export const videoLikeKey = (videoId: number): string => `video-like-${videoId}`;
