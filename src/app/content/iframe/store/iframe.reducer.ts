/*
 * Keeps the iframe modules that were read, by module id, and whether a request is running or has
 * failed.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { IframeModuleData } from '../iframe.models';
import { IframeActions, IframeApiActions } from './iframe.actions';

interface IframeState {
  initialising: boolean;
  /** The last answer was a failure. */
  hasFailed: boolean;
  /** By module id. */
  modules: Record<number, IframeModuleData>;
}

const initialState: IframeState = { initialising: true, hasFailed: false, modules: {} };

/**
 * Modules outlive the page and are dropped only when an app is initialised or a new answer
 * replaces them. Answers for modules 5 and 9 become { 5: …, 9: … }; with a repeated id the last
 * one wins. A failure keeps what was read before.
 */
export const iframeFeature = createFeature({
  name: 'iframe',
  reducer: createReducer(
    initialState,
    on(AppCoreActions.initialiseApp, (): IframeState => initialState),
    on(IframeActions.enterPage, (state): IframeState => ({ ...state, initialising: true })),
    on(IframeApiActions.getIframeModulesSuccess, (_, { modules }): IframeState => ({
      initialising: false,
      hasFailed: false,
      modules: Object.fromEntries(modules.map((module) => [module.module, module])),
    })),
    on(IframeApiActions.getIframeModulesFailure, (state): IframeState => ({
      ...state,
      initialising: false,
      hasFailed: true,
    })),
  ),
});
