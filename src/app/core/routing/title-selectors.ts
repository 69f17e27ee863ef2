import { Selector } from '@ngrx/store';

type TitleSelector = Selector<object, string | null | undefined>;

const selectors = new Map<string, TitleSelector>();

/**
 * Lets routes with the title `{ fromSelector: name }` show what the selector finds. A feature registers its own
 * when it is loaded, so that the start needs none of them.
 */
export function registerTitleSelector(name: string, selector: TitleSelector): void {
  selectors.set(name, selector);
}

export function getTitleSelector(name: string): TitleSelector | undefined {
  return selectors.get(name);
}
