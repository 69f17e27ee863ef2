/*
 * Derives what the menu shows from the stored modules, the app's settings and the route. The
 * visible modules in their order are the base for the tab bar and the home page, while the title
 * looks at the unfiltered ones. Filtering comes before sorting because sort works in place and
 * must get a copy, not the store's array.
 */
import { createSelector } from '@ngrx/store';
import { Module } from '@core/modules/module.models';
import { RouteParam } from '@core/routing/route-paths';
import { RouterSelectors } from '@core/routing/store/router.selectors';
import { selectAppSettings } from '@core/store/app-core.reducer';
import { navigationFeature } from './navigation.reducer';

/** The menu's entries. */
const selectModules = createSelector(navigationFeature.selectModules, (modules): Module[] =>
  (modules ?? []).filter((module) => module.is_visible).sort((a, b) => a.order - b.order),
);

/**
 * Follows the order of the settings, not that of the modules. An id without a visible module drops
 * out: items 7, 3, 9 with 9 hidden give 7, 3.
 */
const selectTabbarModules = createSelector(
  selectModules,
  selectAppSettings,
  (modules, appSettings): Module[] =>
    (appSettings?.menu_settings?.tab_menu_items ?? [])
      .map((id) => modules.find((module) => module.id === id))
      .filter((module) => module !== undefined),
);

/** Where the organiser has named none, the menu's first entry is the home page. */
const selectHomeModuleId = createSelector(
  selectAppSettings,
  selectModules,
  (appSettings, [first]) => appSettings && (appSettings.homepage?.id ?? first?.id),
);

/**
 * A hidden module has a title too, as its page can still be the current route. The parameter is
 * text, hence Number; a missing one becomes NaN, which equals no id.
 */
const selectModuleTitle = createSelector(
  navigationFeature.selectModules,
  RouterSelectors.selectRouteParam(RouteParam.moduleId),
  (modules, moduleId) => modules?.find(({ id }) => id === Number(moduleId))?.name,
);

export const NavigationSelectors = {
  modules: selectModules,
  initialising: navigationFeature.selectInitialising,
  leftSidebarCollapsed: navigationFeature.selectLeftSidebarCollapsed,
  tabbarModules: selectTabbarModules,
  homeModuleId: selectHomeModuleId,
  moduleTitle: selectModuleTitle,
};
