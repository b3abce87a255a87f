/*
 * Runs the edits of a meal's foods from the tap to the marks left afterwards. An edit goes out
 * through one sender, which shows the expected items while the request is under way and answers
 * with the id the meal then has, or null on failure. Saving and removing both build on that id:
 * marks are tied to it, so they show only once the page displays the meal that came of the edit. A
 * ref turns away a second edit while one is running, and the delayed steps share one list of
 * timers.
 */
import { useEffect, useRef, useState } from 'react';
import type { LoggedMealItemEdit } from '@/contracts/nutrition/meals';
import type { LoggedMealItemView, LoggedMealView } from '@/domain/meals/day/loggedMealView';
import { useLoggedMealWrites } from '@/domain/meals/useLoggedMealWrites';
import { errorCode, failure } from '@/session/failures';
import { t } from '@/session/i18n/t';
import { tellFailure } from '@/session/sending/tellFailure';
import { shell } from '@/session/shell/shellState';
import { clearToast, showToast } from '@/session/shell/toasts';
import type { CorrectionPrefill } from '@/ui/meal/mealPageDock';
import { itemBareName, itemTitle, struckAmount } from '../item/itemWords';
import { type ItemMark, markedIndex } from './itemMarks';
import { type ItemDraft, previewAt } from './pieces';

const GLOW_MS = 2200;
/** The sheet has gone by then, and the keyboard can come. */
const NOT_THIS_DELAY_MS = 450;

/** What was changed on this page, for as long as the meal that came of it is shown. */
type Marks = { mealId: string; edits: (ItemMark & { before: string })[]; glow: ItemMark | null };

/** Changes the foods of a meal, one at a time. A `stale` meal is about to be replaced and can't be changed. */
export function useMealItemEdits(meal: LoggedMealView | undefined, stale: boolean) {
  const { updateMeal } = useLoggedMealWrites();
  const [openIndex, setOpenIndex] = useState<number | null>(null);
  const [sending, setSending] = useState(false);
  // Set in the same tick as the call, whereas `sending` only reaches the handlers with the next
  // render. Two quick taps would otherwise both get through.
  const isSending = useRef(false);
  /** What a meal holds once the change under way has come through: on a slow line that takes a while. */
  const [changed, setChanged] = useState<Pick<LoggedMealView, 'id' | 'items'> | null>(null);
  const [marks, setMarks] = useState<Marks | null>(null);
  const [prefill, setPrefill] = useState<CorrectionPrefill | null>(null);
  const timers = useRef<ReturnType<typeof setTimeout>[]>([]);
  // Without this, a glow or a prefill still waiting would set state after the page has closed.
  useEffect(() => () => timers.current.forEach(clearTimeout), []);
  const later = (act: () => void, ms: number) => timers.current.push(setTimeout(act, ms));

  /** Answers the id that the changed meal has now, or null when it wasn't changed. */
  async function send(
    { id: mealId }: LoggedMealView,
    edit: LoggedMealItemEdit,
    items: LoggedMealItemView[],
  ): Promise<string | null> {
    isSending.current = true;
    setSending(true);
    setChanged({ id: mealId, items });
    const changedId = await updateMeal({ mealId, items: [edit] })
      .then((answer) => {
        // An update can answer with a new id for the meal; without one, the old id still holds.
        if (answer.status === 'updated') return answer.mealId ?? mealId;
        throw failure('the item was not changed', answer.status);
      })
      .catch((error: unknown) => {
        const isGone = errorCode(error) === 'not_found';
        const text = isGone ? 'app:loggedMeal.notFound' : 'app:loggedMeal.item.saveFailed';
        tellFailure('logged-meal', 'item edit', error, t(text));
        return null;
      });
    isSending.current = false;
    setSending(false);
    // When the id is new, the expected items stay: the page may still hold the old meal, and
    // dropping them would flash its former foods. They stop applying by themselves once a meal
    // with another id is shown.
    if (changedId === null || changedId === mealId) setChanged(null);
    return changedId;
  }

  // Marks of another meal are dropped, and so is an earlier mark under the same name, so that a
  // food edited twice is struck through once, with its amount before the latest edit.
  const editsBesides = (name: string | null) =>
    marks && marks.mealId === meal?.id ? marks.edits.filter((edit) => edit.name !== name) : [];

  async function save(item: LoggedMealItemView, draft: ItemDraft): Promise<void> {
    // Taken before sending, as the place is kept in the mark together with the name.
    const index = meal?.items.findIndex(({ id }) => id === item.id) ?? -1;
    if (!meal || stale || isSending.current || index < 0) return;
    const edits = editsBesides(item.name);
    // A count wins over grams, and just one of the two is sent.
    const amount = draft.count === undefined ? { grams: draft.grams } : { count: draft.count };
    const items = meal.items.map((one) => (one.id === item.id ? previewAt(one, draft) : one));
    const mealId = await send(meal, { itemId: item.id, ...amount }, items);
    if (mealId === null) return;
    const glow = { index, name: item.name };
    const before = struckAmount(item);
    setMarks({ mealId, glow, edits: before === null ? edits : [...edits, { ...glow, before }] });
    // Compared by identity, so the timer of an earlier save can't put out the glow of a later one.
    later(() => setMarks((now) => (now?.glow === glow ? { ...now, glow: null } : now)), GLOW_MS);
    showToast(t('app:loggedMeal.item.saved', { name: itemBareName(item) }));
  }

  async function remove(item: LoggedMealItemView): Promise<void> {
    // Comes before the guard: the sheet closes even when the removal is refused.
    setOpenIndex(null);
    if (!meal || stale || isSending.current) return;
    const edits = editsBesides(item.name);
    const left = meal.items.filter(({ id }) => id !== item.id);
    const mealId = await send(meal, { itemId: item.id, removed: true }, left);
    if (mealId === null) return;
    setMarks({ mealId, glow: null, edits });
    showToast(t('app:loggedMeal.item.removed', { name: itemTitle(item) }));
  }

  function notThis(item: LoggedMealItemView): void {
    setOpenIndex(null);
    const text = t('app:loggedMeal.item.notThisDraft', { name: itemBareName(item) });
    // The time serves as a key, which tells a repeated request apart from an earlier one with the
    // same text.
    later(() => setPrefill({ text, key: Date.now() }), NOT_THIS_DELAY_MS);
  }

  // The expected items are laid over the meal only while the ids match; spreading `false` or
  // `undefined` adds nothing.
  const shownMeal = meal && { ...meal, ...(changed?.id === meal.id && changed) };
  const names = shownMeal?.items.map(({ name }) => name) ?? [];
  const isOfMeal = marks?.mealId === meal?.id;
  const shown = isOfMeal ? marks : null;
  const busy = sending || stale;
  return {
    shownMeal,
    openItem: openIndex === null ? null : (meal?.items[openIndex] ?? null),
    open(index: number): void {
      if (busy) return;
      // It would lie over the sheet's buttons.
      if (!shell.get().toastAction) clearToast();
      setOpenIndex(index);
    },
    close: () => setOpenIndex(null),
    /** By place: the amounts that were. */
    befores: new Map(
      shown?.edits.flatMap((edit): [number, string][] => {
        // Looked up again among the names now shown, since a removal shifts the foods after it. A
        // mark that finds no place is left out.
        const index = markedIndex(names, edit);
        return index === null ? [] : [[index, edit.before]];
      }),
    ),
    glowing: shown?.glow ? markedIndex(names, shown.glow) : null,
    busy,
    prefill,
    prefillApplied: () => setPrefill(null),
    save,
    remove,
    notThis,
  };
}
