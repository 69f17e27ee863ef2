/*
 * Pins how `apiPath` treats inserted values: a slash becomes %2F, ".." throws.
 */
import { apiPath } from './api-urls';

it('encodes what is put into a path, and refuses steps out of it', () => {
  expect(apiPath`/messages/${'a/b'}/`).toBe('/messages/a%2Fb/');
  expect(() => apiPath`/messages/${'..'}/`).toThrow();
});
