/** What attendees' texts may lead to. */
const LINKED_SCHEMES = /^(https?|mailto|tel):$/;

/** Every other scheme runs in the client, or reads from it or from the device. */
export const OPENED_ADDRESSES =
  /^(?!(about|blob|content|data|file|filesystem|javascript|vbscript|view-source):)/i;

/** Such as "example.com/programme", which a browser would take for a path. */
const ADDRESS_WITHOUT_SCHEME = /^[^\s/:?#@.]+(\.[^\s/:?#@.]+)+(:\d+)?([/?#]|$)/;

function completeScheme(address: string): string {
  return ADDRESS_WITHOUT_SCHEME.test(address) ? `https://${address}` : address;
}

/** Where an address leads, if it may be opened. */
export function parseLink(text: string | null | undefined, base = document.baseURI): URL | undefined {
  const address = completeScheme(text?.trim() ?? '');
  if (!address || !URL.canParse(address, base)) return undefined;
  const url = new URL(address, base);
  return OPENED_ADDRESSES.test(url.href) ? url : undefined;
}

/** What somebody gave as an address, fit for an `href`; nothing where it may only be shown as text. */
export function toOutsideLink(text: string | null | undefined): string | undefined {
  const address = completeScheme(text?.trim() ?? '');
  return URL.canParse(address) && LINKED_SCHEMES.test(new URL(address).protocol) ? address : undefined;
}

/** The address of a web page that may be framed. A mere path would show the client inside itself. */
export function toFrameAddress(text: string | null | undefined): string | undefined {
  const address = completeScheme(text?.trim() ?? '').replace(/^\/\//, 'https://');
  return URL.canParse(address) && /^https?:$/.test(new URL(address).protocol) ? address : undefined;
}
