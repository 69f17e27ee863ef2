/*
 * Serves an app's modules, actions and observers, read-only, each narrowed by ofApp to the app of
 * the call.
 */
import { find } from '../api.ts';
import type { Platform } from '../api.ts';
import type { Module } from '../seed/modules.ts';

export function modules({ app, data }: Platform): void {
  const ofApp = <T extends { app: string }>(records: T[], name: string) =>
    records.filter((record) => record.app === name);
  // Actions are taken off a module here and have a route of their own.
  const withoutActions = ({ actions: _, ...module }: Module) => module;

  app.get('/modules/', (call) => ofApp(data.modules, call.app.url_name).map(withoutActions));
  // The search covers this app's modules alone, so an id from another app does not match.
  app.get('/modules/:id/', (call) =>
    withoutActions(find(ofApp(data.modules, call.app.url_name), call.params['id'])),
  );
  app.get('/module-types/directlink/', (call) =>
    ofApp(data.modules, call.app.url_name).filter(({ type }) => type === 'directlink'),
  );

  app.get('/actions/', (call) => ofApp(data.actions, call.app.url_name));
  app.get('/observers/', (call) => ofApp(data.observers, call.app.url_name));
}
