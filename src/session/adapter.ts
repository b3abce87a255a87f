import type { SecureStoreAccess, secureStore } from '@/platform/secureStore';

export type RefreshCredentials = { refreshToken: string; sessionId: string };

type Endpoints = { rpcUrl: string; avatarUrl: string; getDeviceId: () => Promise<string> };

/** A phone holds its tokens itself. */
export type NativeSessionAdapter = Endpoints & {
  kind: 'native';
  readRefreshCredentials: () => Promise<RefreshCredentials | null>;
  writeRefreshCredentials: (credentials: RefreshCredentials) => Promise<void>;
  deleteRefreshCredentials: () => Promise<void>;
};

/** The session rides on cookies; its addresses may be relative to the page. */
type WebSessionAdapter = Endpoints & { kind: 'web' };

/** The device's side of the session: where the service is, and what is stored for signing in again. */
export type SessionAdapter = NativeSessionAdapter | WebSessionAdapter;

export const CREDENTIALS_KEY = 'trainee.refresh-credentials.v1';
const INSTALLATION_KEY = 'trainee.installation-id.v1';

export function createNativeSessionAdapter(device: {
  apiOrigin: string;
  secureStore: typeof secureStore;
  randomUUID: () => string;
  keychainAccessible: SecureStoreAccess;
}): NativeSessionAdapter {
  const { secureStore: store, keychainAccessible } = device;
  const { protocol, origin } = new URL(device.apiOrigin);
  if (protocol !== 'https:') throw new Error('TRAINEE_API_ORIGIN must use HTTPS');

  return {
    kind: 'native',
    rpcUrl: `${origin}/rpc`,
    avatarUrl: `${origin}/trainee/avatar`,
    async getDeviceId() {
      const stored = await store.read(INSTALLATION_KEY);
      if (stored) return stored;
      const made = device.randomUUID();
      await store.write(INSTALLATION_KEY, made, keychainAccessible);
      return made;
    },
    readRefreshCredentials: async () => parseCredentials(await store.read(CREDENTIALS_KEY)),
    writeRefreshCredentials: ({ refreshToken, sessionId }) =>
      store.write(CREDENTIALS_KEY, JSON.stringify({ refreshToken, sessionId }), keychainAccessible),
    deleteRefreshCredentials: () => store.remove(CREDENTIALS_KEY),
  };
}

/** The session that a stored credentials text belongs to. */
export const storedNativeSessionId = (text: string | null | undefined): string | null =>
  parseCredentials(text)?.sessionId ?? null;

/** What can't be read as complete credentials counts as none. */
function parseCredentials(text: string | null | undefined): RefreshCredentials | null {
  if (!text) return null;
  try {
    const stored: unknown = JSON.parse(text);
    if (typeof stored !== 'object' || stored === null) return null;
    if (!('refreshToken' in stored && 'sessionId' in stored)) return null;
    const { refreshToken, sessionId } = stored;
    if (typeof refreshToken !== 'string' || typeof sessionId !== 'string') return null;
    return refreshToken && sessionId ? { refreshToken, sessionId } : null;
  } catch {
    return null;
  }
}
