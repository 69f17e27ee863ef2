import { environment } from '@core/startup/environment';
import { getHost } from './image.service';

const DRAWING = /\.svgz?$/i;

/**
 * Where somebody's picture lies, if it may load. A drawing can repeat its parts until the browser of everybody who
 * sees it stands still: none comes from within the address, and none from a server that isn't the platform's.
 */
export function toAttendeePicture(address: string | null | undefined): string | undefined {
  if (!address || !URL.canParse(address, document.baseURI)) return undefined;
  const { protocol, host, pathname } = new URL(address, document.baseURI);
  const isFile = /^https?:$/.test(protocol) || protocol === location.protocol;
  return isFile && (!DRAWING.test(pathname) || isOurs(host)) ? address : undefined;
}

function isOurs(host: string): boolean {
  const { API_URL, SITE_URL, OV_MEDIA_URL } = environment;
  return host === location.host || [API_URL, SITE_URL, OV_MEDIA_URL].map(getHost).includes(host);
}
