/** What an author gave an element beside its plain attributes; nothing when it can't be read. */
export function parseOptions<T extends object>(options: string | undefined): Partial<T> | undefined {
  try {
    const parsed: unknown = JSON.parse(options || '{}');
    return parsed && typeof parsed === 'object' ? parsed : undefined;
  } catch {
    return undefined;
  }
}
