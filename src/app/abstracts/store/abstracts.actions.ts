/*
 * Names the events with which the store's effects and reducer work on abstracts. A request for
 * data or a like goes to an effect, which answers with a success that carries the result, or with
 * an error. Events for filters, layout and tabs need no answer and change the state directly. A
 * failed poster has an error of its own, because it must also end the loading state.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { SessionPanelTab } from '@engagement/panels/session-panel-tab';
import { ImageDetail } from '@ui/media/image.service';
import { TagFilterResult } from '@ui/tags/tag';
import {
  AbstractsLayoutType,
  AbstractsModuleData,
  AbstractSubmission,
  AbstractTag,
} from '../abstracts.models';

/**
 * Both numbers are needed to reach a submission on the server. The answers to a like carry the
 * submission's alone, which is enough to find out whether it is still on screen.
 */
interface SubmissionPlace {
  moduleId: number;
  submissionId: number;
}

export const AbstractsActions = createActionGroup({
  source: 'Abstracts',
  events: {
    'Get Module': props<{ moduleId: number }>(),
    'Get Module Success': props<{ module: AbstractsModuleData }>(),
    'Http Error': props<{ error: unknown }>(),

    'Get Filters': props<{ moduleId: number }>(),
    'Get Filters Success': props<{ filters: AbstractTag[] }>(),
    'Apply Filters': props<{ appliedFilters: TagFilterResult }>(),
    'Remove Filter': props<{ filterId: number }>(),
    'Clear Favourites Filter': emptyProps(),
    'Change Layout': props<{ layout: AbstractsLayoutType }>(),

    'Get Detail': props<SubmissionPlace>(),
    'Get Detail Success': props<{ submission: AbstractSubmission }>(),
    'Get Detail Failure': props<{ error: unknown }>(),
    'Image Detail Success': props<{ imageDetails: ImageDetail }>(),
    'Change Tab': props<{ newTab: SessionPanelTab | null }>(),
    'Leave Page': emptyProps(),

    'Has Liked Abstract': props<{ hasLiked: boolean }>(),
    'Like Abstract': props<SubmissionPlace>(),
    'Like Abstract Success': props<{ submissionId: number }>(),
    'Unlike Abstract': props<SubmissionPlace>(),
    'Unlike Abstract Success': props<{ submissionId: number }>(),
  },
});

/**
 * Like and unlike use the same key, such as "abstract-like-12" for submission 12, so that both
 * count as writes to one thing.
 */
export const abstractLikeKey = (submissionId: number): string => `abstract-like-${submissionId}`;
