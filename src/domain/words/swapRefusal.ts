/*
 * Turns a refusal code into a sentence to show. A null code, or one without an entry, gets the
 * text for an unknown reason.
 */
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';

/**
 * The values are keys, not texts: translation waits until `swapRefusalCopy` is called.
 */
export const SWAP_REFUSALS: Record<string, TextKey> = {
  CONTRADICTORY_PROVENANCE: 'training:swap.refused.contradiction',
  SWAP_EXCLUDED: 'training:swap.refused.excluded',
  SWAP_TARGET_NOT_FOUND: 'training:swap.refused.targetMissing',
  SESSION_EXERCISE_NOT_FOUND: 'training:swap.refused.slotMissing',
  SESSION_NOT_LIVE: 'training:swap.refused.sessionClosed',
  SESSION_NOT_FOUND: 'training:swap.refused.sessionMissing',
};

/** Why the service didn't swap, by its code. */
export const swapRefusalCopy = (code: string | null): string =>
  t((code && SWAP_REFUSALS[code]) || 'training:swap.refused.unknown');
