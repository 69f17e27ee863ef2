import { linkedSignal, WritableSignal } from '@angular/core';

/**
 * Whether the last change of a list's end added to it. Screen readers read out what joins a log: that should be
 * what somebody has just written, not the conversation so far. The same row may come twice, which is no change.
 */
export function hasNews(getIds: () => readonly unknown[]): WritableSignal<boolean> {
  return linkedSignal<readonly unknown[], boolean>({
    source: getIds,
    computation: (ids, previous) => {
      const last = previous?.source.at(-1);
      return last === ids.at(-1) ? !!previous?.value : ids.includes(last);
    },
  });
}
