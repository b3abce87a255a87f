import { isTransportUnreachable } from './transportUnreachable';

test.each([
  [new Error('Network request failed'), true],
  ['The Internet connection appears to be offline.', true],
  [new Error('no'), false],
  [{ message: 'network request failed' }, false],
])('%p tells of an unreachable network: %p', (error, unreachable) => {
  expect(isTransportUnreachable(error)).toBe(unreachable);
});
