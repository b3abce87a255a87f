/*
 * Checks the native session adapter against a Map in place of the secure store and a counter in
 * place of random ids. Each call of setUp builds a fresh pair, so nothing stored carries over
 * between tests.
 */
import { createNativeSessionAdapter, storedNativeSessionId } from './adapter';

function setUp(apiOrigin = 'https://api.test/v1/') {
  const keychain = new Map<string, string>();
  let made = 0;
  const adapter = createNativeSessionAdapter({
    apiOrigin,
    secureStore: {
      read: async (key) => keychain.get(key) ?? null,
      write: async (key, value) => {
        keychain.set(key, value);
      },
      remove: async (key) => {
        keychain.delete(key);
      },
    },
    randomUUID: () => `id-${++made}`,
    keychainAccessible: 0,
  });
  return { adapter, keychain };
}

test('the addresses follow from the origin, which must use HTTPS', () => {
  expect(setUp().adapter).toMatchObject({
    rpcUrl: 'https://api.test/rpc',
    avatarUrl: 'https://api.test/trainee/avatar',
  });
  expect(() => setUp('http://api.test')).toThrow('TRAINEE_API_ORIGIN must use HTTPS');
  expect(() => setUp('')).toThrow();
});

test('the installation keeps the id that it is given at first', async () => {
  const { adapter } = setUp();
  // A second id made by the counter would be id-2, so the repeated id-1 shows that it was read
  // back from the store.
  expect([await adapter.getDeviceId(), await adapter.getDeviceId()]).toEqual(['id-1', 'id-1']);
});

test('credentials are stored alone and read back until they are deleted', async () => {
  const { adapter, keychain } = setUp();
  const credentials = { refreshToken: 'r', sessionId: 's' };
  // The cast lets an extra field past the type check; the adapter picks its two fields, so
  // accessToken is not written.
  await adapter.writeRefreshCredentials({ ...credentials, accessToken: 'secret' } as typeof credentials);
  expect(keychain.get('trainee.refresh-credentials.v1')).toBe('{"refreshToken":"r","sessionId":"s"}');
  expect(await adapter.readRefreshCredentials()).toEqual(credentials);
  await adapter.deleteRefreshCredentials();
  expect(await adapter.readRefreshCredentials()).toBeNull();
});

// Both fields must be non-empty strings, or the whole text counts as none. Extra fields do no
// harm.
test.each([
  [null, null],
  ['', null],
  ['{', null],
  ['null', null],
  ['{"refreshToken":"r"}', null],
  ['{"refreshToken":"","sessionId":"s"}', null],
  ['{"refreshToken":"r","sessionId":7}', null],
  ['{"refreshToken":"r","sessionId":"s","more":1}', 's'],
])('the stored text %s belongs to session %s', (text, sessionId) => {
  expect(storedNativeSessionId(text)).toBe(sessionId);
});
