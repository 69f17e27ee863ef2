/*
 * Changes one field at a time of a valid announcement and checks whether it still passes as a
 * message.
 */
import { SessionChatMessage } from './chat-panel.models';
import { isChatMessage } from './is-chat-message';

it.each<[object, boolean]>([
  [{}, true],
  [{ author: null }, true],
  [{ author: { id: 1, first_name: 'Ann', app_picture: null } }, true],
  [{ author: { id: 1, first_name: {} } }, false],
  [{ message: 5 }, false],
  [{ time: {} }, false],
  [{ time: 'soon' }, false],
  [{ uuid: undefined }, false],
  [{ uuid: '..' }, false],
])('takes an announcement with %j for a message: %s', (change, expected) => {
  const message = { uuid: 'a-1', time: '2026-05-01T09:00:00+02:00', message: 'Hello', author: { id: 2 } };

  // The change is spread last and so wins: an undefined uuid replaces the valid one, and {}
  // changes nothing.
  expect(isChatMessage({ ...message, ...change } as SessionChatMessage)).toBe(expected);
});
