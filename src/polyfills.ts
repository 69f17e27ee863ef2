/** What the oldest of the browsers that Angular supports lack. */

URL.canParse ??= (url, base) => {
  try {
    return !!new URL(url, base);
  } catch {
    return false;
  }
};
