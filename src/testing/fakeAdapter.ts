import type { NativeSessionAdapter, RefreshCredentials } from '@/session/adapter';

/** For tests: a phone whose keychain holds these credentials. */
export function fakeAdapter(
  credentials: RefreshCredentials | null = null,
): NativeSessionAdapter & { stored: RefreshCredentials | null } {
  return {
    kind: 'native',
    rpcUrl: 'https://api.test/rpc',
    avatarUrl: 'https://api.test/trainee/avatar',
    stored: credentials,
    getDeviceId: async () => 'device-of-the-tests',
    async readRefreshCredentials() {
      return this.stored;
    },
    async writeRefreshCredentials(next) {
      this.stored = next;
    },
    async deleteRefreshCredentials() {
      this.stored = null;
    },
  };
}
