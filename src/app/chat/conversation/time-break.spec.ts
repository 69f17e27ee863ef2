/*
 * Pins both edges of the break: a gap of 300,000 ms shows no time, 300,001 ms does, and so does
 * having no message before.
 */
import { ChatMessage } from '@chat/chat.models';
import { isAfterTimeBreak } from './time-break';

describe('messages', () => {
  it.each([
    [undefined, true],
    ['2026-05-01T10:00:00.000Z', false],
    ['2026-05-01T09:59:59.999Z', true],
  ])('one at 10:05 after one at %s shows its time: %s', (before, expected) => {
    const at = (created: string) => ({ created }) as ChatMessage;
    expect(isAfterTimeBreak(at('2026-05-01T10:05:00Z'), before ? at(before) : undefined)).toBe(expected);
  });
});
