/*
 * Starts the Sentry client with the deployment's settings and hands back a function that reports
 * one error. Each error report passes through a filter for secrets before it is sent.
 */
import { Injector } from '@angular/core';
import { Router } from '@angular/router';
import { browserTracingIntegration, createErrorHandler, init, TraceService } from '@sentry/angular';
import { withoutSecrets } from '@core/analytics/without-secrets';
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

export function createReporter(injector: Injector): (error: unknown) => void {
  init({
    dsn: environment.SENTRY_DSN,
    environment: environment.name,
    release: environment.VERSION,
    integrations: [browserTracingIntegration()],
    ignoreErrors: IGNORED,
    // The report is filtered as one text, which covers nested values too; the result still has to
    // be valid JSON.
    beforeSend: (report) => JSON.parse(withoutSecrets(JSON.stringify(report))),
  });
  // Built for its constructor, which follows the router for the tracing.
  new TraceService(injector.get(Router));
  // CrashReportingErrorHandler has already written the error to the console.
  const handler = createErrorHandler({ logErrors: false, showDialog: false });
  return (error) => handler.handleError(error);
}
