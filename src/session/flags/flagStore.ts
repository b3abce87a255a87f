import { CLIENT_FEATURE_FLAG_KEYS } from '@/contracts/shared/featureFlags';
import { keyValueStore, readJson } from '@/platform/keyValueStore';
import { type AccountScope, accountScopeOf } from '@/session/accountScope';
import { isRecord } from '@/session/isRecord';

/**
 * The last flags seen for an account, used while its bootstrap record hasn't come. What can't be read counts as
 * absent, what can't be written isn't kept.
 */
const SHAPE = 1;

export type StoredFlags = Partial<Record<string, boolean>>;

export const featureFlagsStorageKey = (scope: AccountScope): string =>
  `zorvik.feature-flags.${SHAPE}.${scope}`;

/** The session's id is digested: no record holds it in the clear. */
async function accountKey(sessionId: string): Promise<string | null> {
  const digest = await accountScopeOf(sessionId);
  return digest && `zorvik.feature-flags-account.${SHAPE}.${digest}`;
}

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

export async function rememberFeatureFlagAccount(sessionId: string, scope: AccountScope): Promise<void> {
  const key = await accountKey(sessionId);
  if (key) await keyValueStore.write(key, scope).catch(() => {});
}

export async function readFeatureFlagAccount(sessionId: string): Promise<AccountScope | null> {
  const key = await accountKey(sessionId);
  return key && keyValueStore.read(key).catch(() => null);
}
