import type { LoggedMealItemView } from '@/domain/meals/day/loggedMealView';
import { draftOf, type ItemDraft } from './pieces';

export type HeldItem = {
  item: LoggedMealItemView;
  /** The sheet is open for it; a closing one still shows it. */
  live: boolean;
  /** Counts the openings: each begins anew. */
  opening: number;
  draft: ItemDraft;
};

/** What the sheet holds. The service may rewrite the meal beneath it: the same food goes on with the same draft. */
export function heldItem(held: HeldItem | null, opened: LoggedMealItemView | null): HeldItem | null {
  if (!opened) return held?.live ? { ...held, live: false } : held;
  if (!held?.live || (held.item.id !== opened.id && held.item.name !== opened.name)) {
    return { item: opened, live: true, opening: (held?.opening ?? 0) + 1, draft: draftOf(opened) };
  }
  return held.item.id === opened.id ? held : { ...held, item: opened };
}
