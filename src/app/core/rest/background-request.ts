import { HttpContext, HttpContextToken } from '@angular/common/http';

export const IS_BACKGROUND = new HttpContextToken(() => false);

/** What an API service's method takes where only some of its callers ask in the background. */
export interface ReadOptions {
  context: HttpContext;
}

/**
 * The options of a request that nobody made by hand. When it is refused, nothing is shown and nobody is led
 * away from their page: `this.http.get(url, inBackground())`.
 */
export function inBackground(): ReadOptions {
  return { context: new HttpContext().set(IS_BACKGROUND, true) };
}
