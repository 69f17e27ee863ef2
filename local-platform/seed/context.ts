export interface SeedContext {
  /** The address of a picture that the platform draws, such as `faces/12`. */
  picture(path: string): string;
  /** A moment relative to the start of the platform, as the API writes times. */
  at(offset: { days?: number; hours?: number; minutes?: number }): string;
  url: string;
}

export function seedContext(url: string, now = Date.now()): SeedContext {
  return {
    url,
    picture: (path) => `${url}/media/${encodeURI(path)}.svg`,
    at: ({ days = 0, hours = 0, minutes = 0 }) =>
      new Date(now + ((days * 24 + hours) * 60 + minutes) * 60_000).toISOString(),
  };
}
