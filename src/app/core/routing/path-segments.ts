/** The path of a router URL, without its query and fragment. */
export function pathOf(url: string): string {
  return url.split(/[?#]/, 1)[0];
}

/** What stands between the slashes of a router URL: the app's name, the page and what belongs to it. */
export function pathSegments(url: string): string[] {
  return pathOf(url).split('/').filter(Boolean);
}
