import type { WorkoutSetKind } from '@/contracts/exercises/prescription';
import type { WorkoutSet } from '@/contracts/workoutSession/records';

const PROVISIONAL = 'provisional:';

export const openRowKey = (slotId: string, kind: WorkoutSetKind, ordinal: number): string =>
  `open:${slotId}:${kind}:${ordinal}`;

/** Of any kind, unless one is asked for. */
export const isOpenRowOf = (slotId: string, key: string, kind: WorkoutSetKind | '' = ''): boolean =>
  key.startsWith(`open:${slotId}:${kind}`);

/** The id of a set that is painted while the service hasn't answered its log. */
export const provisionalSetId = (commandKey: string): string => PROVISIONAL + commandKey;

export const isProvisionalSetId = (id: string): boolean => id.startsWith(PROVISIONAL);

/**
 * What a set is known by from the press that logged it on: its command key, which the service keeps. Its id changes
 * when the service answers.
 */
export const lastingIdOf = ({ id, commandKey }: Pick<WorkoutSet, 'id' | 'commandKey'>): string =>
  commandKey ?? id;

export const setRowKey = (lastingId: string): string => `set:${lastingId}`;
