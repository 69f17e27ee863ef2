/*
 * Spaces and line breaks may stand between emoji; tabs, punctuation and bare digits may not.
 */
import { isEmojiOnly } from './is-emoji-only';

it.each([
  ['👍 👍\n👍🏽', true],
  ['👩🏽‍🚀👨‍👩‍👧❤️🇩🇪1️⃣🏴󠁧󠁢󠁳󠁣󠁴󠁿', true],
  ['👍!', false],
  ['👍\t', false],
  ['12', false],
])('%s is emoji only: %s', (text, expected) => {
  expect(isEmojiOnly(text)).toBe(expected);
});
