import { getFullName } from '@people/person/person-name/name-parts';
import { FeedContribution } from './activity-feed.models';

const WORDS = 8;

/** By which people know a post or comment whose buttons they hear: who wrote it, and how it begins. */
export function getGist({ author, text }: Pick<FeedContribution, 'author' | 'text'>): string {
  const { textContent } = new DOMParser().parseFromString(text, 'text/html').body;
  return [getFullName(author), ...textContent.trim().split(/\s+/, WORDS)].join(' ');
}
