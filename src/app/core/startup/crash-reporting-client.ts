import { Injector } from '@angular/core';
import { Router } from '@angular/router';
import { browserTracingIntegration, createErrorHandler, init, TraceService } from '@sentry/angular';
import { environment } from './environment';

/** Errors with these texts say nothing about the client. The last one would carry an action, and so a password. */
const IGNORED = [
  'Non-Error exception captured',
  '403 OK',
  'no elements in sequence',
  'Failed to load',
  'ChunkLoadError',
  '0 Unknown Error',
  'dispatched an invalid action',
];

/** Query parameters that open an account or a file. */
const SECRET_PARAMETERS = /\b((?:\w*token|uid|passcode)=)[^&#\s"'\\]+/gi;
/** The token of an e-mail's link, which stands in the path. */
const VERIFICATION_TOKENS = /(\/verify(?:-email)?\/)[^/?#\s"'\\]+/g;

export function createReporter(injector: Injector): (error: unknown) => void {
  init({
    dsn: environment.SENTRY_DSN,
    environment: environment.name,
    release: environment.VERSION,
    integrations: [browserTracingIntegration()],
    ignoreErrors: IGNORED,
    beforeSend: withoutSecrets,
  });
  new TraceService(injector.get(Router));
  const handler = createErrorHandler({ logErrors: false, showDialog: false });
  return (error) => handler.handleError(error);
}

/** A report with the addresses in it cleaned, wherever they stand. */
function withoutSecrets<T>(report: T): T {
  return JSON.parse(
    JSON.stringify(report).replace(SECRET_PARAMETERS, '$1').replace(VERIFICATION_TOKENS, '$1'),
  );
}
