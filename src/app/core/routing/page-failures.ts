import { Action, ActionCreator } from '@ngrx/store';

const types = new Set<string>();

/**
 * Names the actions that tell that a whole page could not be loaded: the not-found page takes its place. A feature
 * registers its own beside the effects that dispatch them, so that the start needs none of them.
 */
export function registerPageFailure(...failures: ActionCreator[]): void {
  for (const { type } of failures) types.add(type);
}

export function isPageFailure(action: Action): action is Action & { error?: unknown } {
  return types.has(action.type);
}
