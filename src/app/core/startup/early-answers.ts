export interface EarlyAnswer {
  response: Response;
  /** Absent where it is no JSON. */
  body?: unknown;
}

/**
 * The reads that the page has begun before the bundle, by `getRequestKey`. One that has lost its connection
 * gives nothing; an empty entry says that the bundle has made or taken over that read.
 */
export type EarlyAnswers = Map<string, Promise<EarlyAnswer | undefined> | undefined>;

declare global {
  var earlyAnswers: EarlyAnswers | undefined;
}

/** An answer only stands in for a request with the same address and the same headers. */
export function getRequestKey(url: string, headers: Record<string, string>): string {
  const address = new URL(url, document.baseURI);
  address.searchParams.delete('cacheBuster');
  return JSON.stringify([address, ...Object.entries(headers).sort()]);
}
