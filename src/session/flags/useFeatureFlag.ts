import { useEffect, useState } from 'react';
import {
  CLIENT_FEATURE_FLAG_KEYS,
  type FeatureFlagKey,
  featureFlagFallback,
} from '@/contracts/shared/featureFlags';
import { accountScopeOf } from '@/session/accountScope';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSession } from '@/session/useSession';
import {
  readFeatureFlagAccount,
  readFeatureFlags,
  rememberFeatureFlagAccount,
  type StoredFlags,
  writeFeatureFlags,
} from './flagStore';

type LoadedCopy = { flags: StoredFlags; sessionId: string | null; generation: number };

/**
 * Whether a feature is on for the trainee: as the bootstrap record says, or, until it has come, as it last said for
 * this account.
 */
export function useFeatureFlag(key: FeatureFlagKey): boolean {
  const { state, sessionId, sessionGeneration: generation } = useSession();
  const signedIn = state.status === 'authenticated';
  const { data } = useBootstrap();
  const copy = useFlagCopy(signedIn, sessionId, generation, data?.verifiedPhone, data?.featureFlags);

  const fallback = featureFlagFallback(key);
  const clientKeys: readonly string[] = CLIENT_FEATURE_FLAG_KEYS;
  if (!signedIn || !clientKeys.includes(key)) return fallback;
  if (data) return data.featureFlags[key] ?? fallback;
  const isOurs = copy?.sessionId === sessionId && copy.generation === generation;
  return (isOurs ? copy.flags[key] : undefined) ?? fallback;
}

/** Keeps the copy on the device up to date, and loads it while the record hasn't come. */
function useFlagCopy(
  signedIn: boolean,
  sessionId: string | null,
  generation: number,
  verifiedPhone: string | undefined,
  flags: Record<string, boolean> | undefined,
): LoadedCopy | null {
  const [copy, setCopy] = useState<LoadedCopy | null>(null);

  useEffect(() => {
    if (!signedIn) return;
    let current = true;
    const keepCopy = async () => {
      const linked = () => (sessionId ? readFeatureFlagAccount(sessionId) : null);
      const scope = await (verifiedPhone ? accountScopeOf(verifiedPhone) : linked());
      if (!scope || !current) return;
      if (flags) {
        await writeFeatureFlags(scope, flags);
        if (current && sessionId) await rememberFeatureFlagAccount(sessionId, scope);
        return;
      }
      const stored = await readFeatureFlags(scope);
      if (stored && current) setCopy({ flags: stored, sessionId, generation });
    };
    keepCopy();
    return () => {
      current = false;
    };
  }, [signedIn, sessionId, generation, verifiedPhone, flags]);

  return copy;
}
