/** Marks a stored value that isn't an object. */
const WRAPPER = '$$_';

export const toStoredText = (value: unknown): string =>
  JSON.stringify(typeof value === 'object' ? value : { [WRAPPER]: value });

/** Gives nothing for a text that the client can't have written. */
export function readStoredText<T>(text: string): T | undefined {
  try {
    const parsed = JSON.parse(text);
    return Object.hasOwn(Object(parsed), WRAPPER) ? parsed[WRAPPER] : (parsed ?? undefined);
  } catch {
    return undefined;
  }
}
