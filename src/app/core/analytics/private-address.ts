const SECRETS = ['uid', 'token', 'sso_token', 'access_token', 'download_token', 'passcode'];

/** A page's address as outsiders may see it: without the query parameters that open an account. */
export function withoutSecrets(url: string): string {
  const [path, ...rest] = url.split('?');
  if (!rest.length) return withoutVerificationToken(url);
  const [query, ...fragment] = rest.join('?').split('#');
  const params = new URLSearchParams(query);
  SECRETS.forEach((name) => params.delete(name));
  const kept = params.toString();
  return [withoutVerificationToken(path) + (kept && `?${kept}`), ...fragment].join('#');
}

/** The page that verifies an address carries its token in the path. */
function withoutVerificationToken(path: string): string {
  return path.replace(/^((?:https?:\/\/[^/]+)?\/[^/]+\/verify)\/[^/?#]+/, '$1');
}
