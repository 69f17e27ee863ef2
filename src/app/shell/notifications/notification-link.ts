import { Params } from '@angular/router';

/** Takes apart the link that a notification leads to. Of a repeated parameter the last value counts. */
export function readLink(link: string): { path: string; queryParams: Params } {
  const [path] = link.split('?', 1);
  return { path, queryParams: Object.fromEntries(new URLSearchParams(link.slice(path.length))) };
}
