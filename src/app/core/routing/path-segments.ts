/** What stands between the slashes of a router URL: the app's name, the page and what belongs to it. */
export function pathSegments(url: string): string[] {
  return url.split(/[?#]/, 1)[0].split('/').filter(Boolean);
}
