import type { Meal } from '@/contracts/nutrition/ledger';
import type { LoggedMealItemEdit } from '@/contracts/nutrition/meals';

/**
 * Edits to a meal as the trainee saw it, for the one that has taken its place since: there its foods may have other ids.
 * What was to be removed and has gone needs no edit. Null when one of them can't be told any more.
 */
export function editsOfNow(
  edits: readonly LoggedMealItemEdit[],
  seen: Meal | undefined,
  now: Meal,
): LoggedMealItemEdit[] | null {
  const placed: LoggedMealItemEdit[] = [];
  for (const edit of edits) {
    const isThere = now.items.some(({ id }) => id === edit.itemId);
    const before = seen?.items.find(({ id }) => id === edit.itemId);
    const alike = (meal: Meal | undefined) => meal?.items.filter(({ name }) => name === before?.name) ?? [];
    const [then, left] = [alike(seen), alike(now)];
    const same = before && then.length === left.length ? left[then.indexOf(before)] : undefined;
    if (isThere) placed.push(edit);
    else if (same) placed.push({ ...edit, itemId: same.id });
    else if (!before || !edit.removed || left.length > then.length) return null;
  }
  return placed;
}
