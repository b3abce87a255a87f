import { CLIENT_FEATURE_FLAG_KEYS } from '@/contracts/shared/featureFlags';
import { keyValueStore, readJson } from '@/platform/keyValueStore';
import type { AccountScope } from '@/session/accountScope';
import { isRecord } from '@/session/isRecord';
import { sessionScopeOf } from '@/session/sessionScope';

/**
 * The last flags seen for an account, used while its bootstrap record hasn't come. What can't be read counts as
 * absent, what can't be written isn't kept.
 */
const SHAPE = 1;

export type StoredFlags = Partial<Record<string, boolean>>;

export const featureFlagsStorageKey = (scope: AccountScope): string =>
  `zorvik.feature-flags.${SHAPE}.${scope}`;

const accountKey = async (sessionId: string): Promise<string> =>
  `zorvik.feature-flags-account.${SHAPE}.${await sessionScopeOf(sessionId)}`;

function clientFlags(flags: unknown): StoredFlags | null {
  if (!isRecord(flags)) return null;
  const known: readonly string[] = CLIENT_FEATURE_FLAG_KEYS;
  return Object.fromEntries(
    Object.entries(flags).filter(
      (entry): entry is [string, boolean] => known.includes(entry[0]) && typeof entry[1] === 'boolean',
    ),
  );
}

export async function readFeatureFlags(scope: AccountScope): Promise<StoredFlags | null> {
  const record = (await readJson(featureFlagsStorageKey(scope))) as {
    shape?: unknown;
    flags?: unknown;
  } | null;
  return record?.shape === SHAPE ? clientFlags(record.flags) : null;
}

export async function writeFeatureFlags(scope: AccountScope, flags: unknown): Promise<void> {
  const text = JSON.stringify({ shape: SHAPE, flags: clientFlags(flags) });
  await keyValueStore.write(featureFlagsStorageKey(scope), text).catch(() => {});
}

export const rememberFeatureFlagAccount = (sessionId: string, scope: AccountScope): Promise<void> =>
  accountKey(sessionId)
    .then((key) => keyValueStore.write(key, scope))
    .catch(() => {});

export const readFeatureFlagAccount = (sessionId: string): Promise<AccountScope | null> =>
  accountKey(sessionId)
    .then(keyValueStore.read)
    .catch(() => null);
