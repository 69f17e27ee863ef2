/** Query parameters that open an account or a file. */
const SECRET_PARAMETERS = /\b((?:\w*token|uid|passcode)=)[^&#\s"'\\]+/gi;
/** The token of an e-mail's link, which stands in the path. */
const VERIFICATION_TOKENS = /(\/verify(?:-email)?\/)[^/?#\s"'\\]+/g;

/** An address, or any text with addresses in it, as outsiders may see it. */
export function withoutSecrets(text: string): string {
  return text.replace(SECRET_PARAMETERS, '$1').replace(VERIFICATION_TOKENS, '$1');
}
