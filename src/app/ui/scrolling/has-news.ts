import { linkedSignal, WritableSignal } from '@angular/core';

/**
 * Whether the last change of a list added to its end. Screen readers read out what joins a log: that should be
 * what somebody has just written, not the conversation so far.
 */
export function hasNews(getIds: () => readonly unknown[]): WritableSignal<boolean> {
  return linkedSignal<readonly unknown[], boolean>({
    source: getIds,
    computation: (ids, previous) => {
      const last = previous?.source.at(-1);
      return last !== undefined && last !== ids.at(-1) && ids.includes(last);
    },
  });
}
