/*
 * Gives the network pages the username from the route, as a signal that follows the route's
 * parameters. It must be called in an injection context, such as a field initialiser.
 */
import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';

/** The account that the page's address names. */
export function injectRouteUsername(): Signal<string> {
  const username$ = inject(ActivatedRoute).paramMap.pipe(map((params) => params.get('username') ?? ''));
  // paramMap emits its current value on subscription, which requireSync needs.
  return toSignal(username$, { requireSync: true });
}
