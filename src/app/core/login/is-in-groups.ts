import { AuthenticatedPerson } from './auth.models';

/** Whether somebody belongs to one of these people groups, whose ids come as texts. */
export function isInGroups(
  person: AuthenticatedPerson | undefined,
  groups: readonly string[] | null | undefined,
): boolean {
  return !!person?.peoplegroups.some((id) => groups?.includes(String(id)));
}
