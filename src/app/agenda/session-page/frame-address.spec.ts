/*
 * Checks which addresses getFrameAddress hands back unchanged and which it answers with undefined,
 * one row for each case.
 */
import { getFrameAddress } from './frame-address';

it.each([
  ['https://calls.example.org/5?token=a', true],
  ['http://localhost:4200/call', true],
  ['http://calls.example.org/5', false],
  ['javascript:alert(1)', false],
  [undefined, false],
])('frames %s: %s', (url, isFramed) => {
  expect(getFrameAddress(url)).toBe(isFramed ? url : undefined);
});
