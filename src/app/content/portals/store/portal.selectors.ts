/*
 * Derives what the portal pages show from the feature state: the open app, its title, and the apps
 * left after search and filter.
 */
import { createSelector } from '@ngrx/store';
import { searchCollection } from '@ui/lists/collections';
import { PortalApp, PortalFilter, PortalFilterKeys } from '../portal.models';
import { portalFeature } from './portal.reducer';

const { selectEntering, selectPortalApp, selectPortalApps, selectPortalModule, selectPortalPageState } =
  portalFeature;

/**
 * Apps that haven't been read stay undefined instead of becoming an empty list.
 */
export const PortalSelectors = {
  selectEntering,
  selectPortalModule,
  selectPortalPageState,
  selectSinglePortalApp: selectPortalApp,
  selectTitle: createSelector(selectPortalApp, (app) => app?.app_name),
  selectFilteredPortalApps: createSelector(
    selectPortalApps,
    selectPortalPageState,
    (apps, { searchTerm, filterName }) =>
      apps &&
      searchCollection(apps, searchTerm, ['related_app', 'app_name']).filter((app) =>
        passes(app, filterName),
      ),
  ),
};

/** A date that can't be read is neither before nor after now. */
function passes(app: PortalApp, filter: PortalFilter): boolean {
  // Date.parse('') gives NaN, and comparing with NaN is false: an app with no start and a past end
  // passes as past, but not as live or upcoming.
  const [start, end, now] = [Date.parse(app.start ?? ''), Date.parse(app.end ?? ''), Date.now()];
  switch (filter) {
    case PortalFilterKeys.all:
      return true;
    case PortalFilterKeys.feature:
      return app.featured === true;
    case PortalFilterKeys.live:
      // Both bounds are inclusive, so an app starting at this very millisecond is live and
      // upcoming.
      return start <= now && end >= now;
    case PortalFilterKeys.past:
      return end <= now;
    case PortalFilterKeys.upcoming:
      return start >= now;
  }
}
