import { createSharedState } from '@/platform/sharedState';
import type { RowValues } from '../sets/localState';
import type { SessionRow } from '../sets/sessionRow';

// What the trainee does to the values of a row, for whoever shows them on another device as well.

/** The key of the row whose value is being chosen. */
export const editedRow = createSharedState<string | null>(null);

/** The row that was changed last, with its values since. */
export const changedRow = createSharedState<{ row: SessionRow; values: RowValues } | null>(null);
