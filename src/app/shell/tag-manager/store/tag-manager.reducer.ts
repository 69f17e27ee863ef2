/*
 * Keeps the tags fetched for the open app and joins them to the deployment's own when they are
 * selected. `initialiseApp` empties the list, so one app's tags don't carry over into the next.
 * The deployment's tags are never stored; the selector puts them in front.
 */
import { createFeature, createReducer, createSelector, on } from '@ngrx/store';
import { environment } from '@core/startup/environment';
import { AppCoreActions } from '@core/store/app-core.actions';
import { TrackerName, TrackingTag, TrackingTagType } from '../tag-manager.models';
import { TagManagerActions } from './tag-manager.actions';

interface TagManagerState {
  /** The open app's own tags. */
  tags: TrackingTag[];
}

const initialState: TagManagerState = { tags: [] };

/** The tags of this deployment, which every app has. Read late: the start-up configuration may name them. */
const getOwnTags = (): TrackingTag[] => [
  { id: 1, name: TrackerName.Default, token: environment.GOOGLE_ANALYTICS_UA, tag_type: TrackingTagType.GA },
  {
    id: 2,
    name: TrackerName.Default,
    token: environment.GOOGLE_ANALYTICS_GA4,
    tag_type: TrackingTagType.GTAG,
  },
];

export const tagManagerFeature = createFeature({
  name: 'tagManager',
  reducer: createReducer(
    initialState,
    on(AppCoreActions.initialiseApp, (): TagManagerState => initialState),
    on(TagManagerActions.fetchTagsSuccess, (_, { tags }): TagManagerState => ({ tags })),
  ),
  // A tag with an empty token is dropped here. The result is memoised on `tags`, so the
  // environment is read at the first selection and again when that list changes.
  extraSelectors: ({ selectTags }) => ({
    selectTagEntities: createSelector(selectTags, (tags) =>
      [...getOwnTags(), ...tags].filter(({ token }) => token),
    ),
  }),
});
