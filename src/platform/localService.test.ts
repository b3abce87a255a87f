/*
 * Checks that only what is meant for the API origin moves to the local service, and that hosts
 * beyond loopback are refused.
 */
import { localAddress } from './localService';

const api = 'https://api.test';

test.each([
  [
    'https://api.test/rpc/trainee/bootstrap?x=1',
    'http://127.0.0.1:4100',
    'http://127.0.0.1:4100/rpc/trainee/bootstrap?x=1',
  ],
  ['https://api.test/collect', 'http://app.localhost:4100/any/page', 'http://app.localhost:4100/collect'],
  ['https://elsewhere.test/picture', 'http://localhost:4100', 'https://elsewhere.test/picture'],
])('%s by %s goes to %s', (url, service, address) => {
  expect(localAddress(url, api, service)).toBe(address);
});

// The whole hostname has to match: one that merely begins with localhost throws.
test.each(['https://service.test', 'http://localhost.evil.test', 'http://10.0.0.1'])(
  '%s is refused',
  (service) => {
    expect(() => localAddress('https://api.test/rpc', api, service)).toThrow('this machine');
  },
);
