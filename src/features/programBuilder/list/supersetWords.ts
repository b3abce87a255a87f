/*
 * Maps a superset type to its translated name, note or reason, all three through the same table of
 * key endings.
 */
import type { SupersetType } from '@/contracts/exercises/muscles';
import { t } from '@/session/i18n/t';

/**
 * The satisfies check makes a type without an entry a compile error, and as const keeps the
 * endings literal in the keys built below.
 */
const NAMES = {
  antagonist: 'antagonist',
  same_muscle: 'sameMuscle',
  peripheral: 'peripheral',
  mixed: 'mixed',
} as const satisfies Record<SupersetType, string>;

export const supersetTypeLabel = (type: SupersetType) => t(`training:superset.types.${NAMES[type]}`);
export const supersetTypeNote = (type: SupersetType) => t(`training:superset.notes.${NAMES[type]}`);
/** Why two exercises go together, in a few words. */
export const supersetReason = (type: SupersetType) => t(`training:superset.reasons.${NAMES[type]}`);
