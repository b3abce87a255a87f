import type { Meal } from '@/contracts/nutrition/ledger';
import type { LoggedMealItemEdit } from '@/contracts/nutrition/meals';

/**
 * Edits to a meal as the trainee saw it, for the one that has taken its place since: there its foods may have other ids.
 * Null when one of them can't be told any more.
 */
export function editsOfNow(
  edits: readonly LoggedMealItemEdit[],
  seen: Meal | undefined,
  now: Meal,
): LoggedMealItemEdit[] | null {
  const placed = edits.flatMap((edit): LoggedMealItemEdit | [] => {
    if (now.items.some(({ id }) => id === edit.itemId)) return edit;
    const before = seen?.items.find(({ id }) => id === edit.itemId);
    const [same, ...others] = now.items.filter(({ name }) => before && name === before.name);
    return same && others.length === 0 ? { ...edit, itemId: same.id } : [];
  });
  return placed.length === edits.length ? placed : null;
}
