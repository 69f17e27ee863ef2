export const OPENED_SCHEMES = ['http:', 'https:', 'mailto:', 'tel:'];

/** Such as "example.com/programme", which a browser would take for a path. */
const ADDRESS_WITHOUT_SCHEME = /^[^\s/:?#@.]+(\.[^\s/:?#@.]+)+(:\d+)?([/?#]|$)/;

export function completeScheme(address: string): string {
  return ADDRESS_WITHOUT_SCHEME.test(address) ? `https://${address}` : address;
}

/** What somebody gave as an address, fit for an `href`; nothing where it may only be shown as text. */
export function toOutsideLink(text: string | null | undefined): string | undefined {
  const address = completeScheme(text?.trim() ?? '');
  return URL.canParse(address) && OPENED_SCHEMES.includes(new URL(address).protocol) ? address : undefined;
}
