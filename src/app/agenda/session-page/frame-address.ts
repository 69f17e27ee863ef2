const OWN_DEVICE = ['localhost', '127.0.0.1', '[::1]'];

/**
 * The address if a page from there may be framed with access to camera and microphone: only one that nobody on the
 * way can have replaced.
 */
export function getFrameAddress(url: string | undefined): string | undefined {
  if (!url || !URL.canParse(url, document.baseURI)) return undefined;
  const { protocol, hostname, href } = new URL(url, document.baseURI);
  const isSafe = protocol === 'https:' || (protocol === 'http:' && OWN_DEVICE.includes(hostname));
  return isSafe ? href : undefined;
}
