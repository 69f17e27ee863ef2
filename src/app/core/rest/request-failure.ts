import { HttpErrorResponse } from '@angular/common/http';

const told = new WeakSet<object>();

/** For the interceptors that show a failure themselves, so that nobody shows it again. */
export function markAsTold(error: HttpErrorResponse): void {
  told.add(error);
}

export function isToldByHttpLayer(error: unknown): boolean {
  return error instanceof HttpErrorResponse && told.has(error);
}

/**
 * What may be shown of a failure: the server's reason for a refusal, else a translation key. Never the
 * error's own text, which holds the address of the request.
 */
export function getFailureText(error: unknown, otherwise = 'ERROR_SOMETHING_WENT_WRONG'): string {
  const detail: unknown = error instanceof HttpErrorResponse ? error.error?.detail : undefined;
  return typeof detail === 'string' && detail ? detail : (getObjections(error) ?? otherwise);
}

/** What the server has against single entries: `{ "password": ["This password is too common."] }`. */
function getObjections(error: unknown): string | undefined {
  if (!(error instanceof HttpErrorResponse) || error.status !== 400) return undefined;
  if (!error.error || typeof error.error !== 'object') return undefined;
  const texts = Object.values(error.error)
    .flat()
    .filter((text) => typeof text === 'string');
  return [...new Set(texts)].join(' ') || undefined;
}

/**
 * Whether it was the platform that refused. It tells why, in JSON: a page comes from something on the way, such as
 * the login of a Wi-Fi, and says nothing about who is asking.
 */
export function isFromPlatform({ status, error: body }: HttpErrorResponse): boolean {
  return status === 401 || (status >= 400 && status < 500 && !!body && typeof body === 'object');
}

/** Whoever is asking may not have it: asking again changes nothing. */
export function isRefusal(error: unknown): boolean {
  return error instanceof HttpErrorResponse && (error.status === 401 || error.status === 403);
}
