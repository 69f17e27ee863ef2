import { PeopleVisibility, PersonSummary } from '@people/people.models';

export interface NamePart {
  kind: 'title' | 'first-name' | 'last-name' | 'suffix';
  text: string;
}

interface Named {
  title?: string | null;
  first_name?: string;
  last_name?: string;
}

/** For texts with a name in them, where everything of it shows. */
export const getFullName = (person?: Named | null): string => join([person?.first_name, person?.last_name]);

export const getTitledName = (person?: Named): string =>
  join([person?.title, person?.first_name, person?.last_name]);

const join = (names: unknown[]): string => names.filter(Boolean).join(' ');

/** A person's name as the app shows it: nothing before the app's record of visible fields is there. */
export function getNameParts(
  { title, first_name, last_name, pronouns }: Omit<PersonSummary, 'id'>,
  visibility: PeopleVisibility | undefined,
  excludes: readonly string[] = [],
): NamePart[] {
  const parts: (NamePart & { isShown?: boolean })[] = [
    { kind: 'title', text: title ?? '', isShown: visibility?.title && !excludes.includes('title') },
    { kind: 'first-name', text: first_name ?? '', isShown: visibility?.first_name },
    { kind: 'last-name', text: last_name ?? '', isShown: visibility?.last_name },
    {
      kind: 'suffix',
      text: pronouns ? `(${pronouns})` : '',
      isShown: visibility?.pronouns && !excludes.includes('pronouns'),
    },
  ];
  return parts.filter(({ isShown, text }) => isShown && text);
}
