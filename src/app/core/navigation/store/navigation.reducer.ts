/*
 * Keeps the modules as they were read, whether the first read is still awaited, and whether the
 * sidebar is collapsed. The effects supply the modules; the sidebar changes by a toggle or by a
 * set value, which the effects use as the page width demands.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { Module } from '@core/modules/module.models';
import { AppCoreActions } from '@core/store/app-core.actions';
import { NavigationActions, NavigationApiActions } from './navigation.actions';

interface NavigationState {
  /** As the server sent them, hidden ones too; nothing before the first load. */
  modules: Module[] | undefined;
  /**
   * Undefined until the menu is created, then true until modules arrive. A real time update
   * doesn't raise it again, so a later read goes on behind the menu that is shown.
   */
  initialising: boolean | undefined;
  leftSidebarCollapsed: boolean;
}

/**
 * Also what initialiseApp goes back to, so that the modules of the app before don't linger.
 */
const initialState: NavigationState = {
  modules: undefined,
  initialising: undefined,
  leftSidebarCollapsed: false,
};

export const navigationFeature = createFeature({
  name: 'navigation',
  reducer: createReducer(
    initialState,
    on(AppCoreActions.initialiseApp, () => initialState),
    on(NavigationActions.created, (state): NavigationState => ({ ...state, initialising: true })),
    on(NavigationActions.toggleLeftSidebarCollapsed, (state): NavigationState => ({
      ...state,
      leftSidebarCollapsed: !state.leftSidebarCollapsed,
    })),
    on(NavigationActions.setLeftSidebarCollapsed, (state, { collapsed }): NavigationState => ({
      ...state,
      leftSidebarCollapsed: collapsed,
    })),
    on(NavigationApiActions.getModulesSuccess, (state, { modules }): NavigationState => ({
      ...state,
      modules,
      initialising: false,
    })),
  ),
});
