/*
 * Joins the flow of a meal photo with the trainee's changes, and gives the review's components one
 * object to read from and act on. Corrections live in the flow: states, pins and answers are
 * written there and come back with the next render, and the totals, the incomplete food and the
 * right to save are derived from them anew. Local state holds the open food, the typed name, the
 * renaming mark and the sentence being read. Revising, saving and discarding go through the
 * session's reader.
 */
import { useState } from 'react';
import type { ReadingItem } from '@/contracts/nutrition/readingItems';
import { EMPTY_MEAL_CORRECTIONS } from '@/domain/meals/amounts/corrections';
import {
  eatenItems,
  type ItemState,
  itemView,
  previewMinors,
  previewTotals,
} from '@/domain/meals/amounts/itemAmounts';
import type { PickedFood } from '@/domain/meals/amounts/itemBases';
import { holdsReading, landedDraftId } from '@/domain/meals/flow/flowPhases';
import {
  setMealPhotoUnappliedAnswers,
  updateMealPhotoCorrections,
  useMealPhotoFlow,
} from '@/domain/meals/flow/mealPhotoFlow';
import { mealPhotoReader } from '@/domain/meals/reading/mealPhotoReader';
import type { RevisionOutcome } from '@/domain/meals/reading/reviseDraft';
import { t } from '@/session/i18n/t';
import { useSessionObject } from '@/session/sessionObject';
import { askToConfirm } from '@/session/shell/askToConfirm';

/** What the trainee sees of a reading, and does to it. */
export function useMealPhotoReview() {
  const flow = useMealPhotoFlow();
  const reader = useSessionObject(mealPhotoReader);
  const draftId = landedDraftId(flow);
  // Carries the id of its draft, by which the check below notices that another one has landed.
  const fresh = { draftId, editedId: null as string | null, name: null as string | null, renaming: false };
  const [desk, setDesk] = useState(fresh);
  // Resets during render, so that a name or an open food does not pass from one draft to the next.
  // Once the desk holds the new id the condition fails, which ends the loop.
  if (desk.draftId !== draftId) setDesk(fresh);
  /** What the trainee has just written, while it is read. */
  const [sentence, setSentence] = useState<string | null>(null);

  // In phases without a reading, what follows works on empty lists and corrections, so the hook
  // can be called in those too.
  const read = holdsReading(flow) ? flow : null;
  const { states, pins, answers } = read?.corrections ?? EMPTY_MEAL_CORRECTIONS;
  const { items = [], questions = [] } = read?.reading ?? {};
  const unappliedAnswers = (flow.phase === 'review' && flow.unappliedAnswers) || [];
  const revising = flow.phase === 'review' && flow.revising === true;
  const totals = previewTotals(items, states, questions, answers, pins);
  const viewOf = (item: ReadingItem) => itemView(item, states[item.id], questions, answers, pins[item.id]);
  // Only foods that count as eaten are searched, so one that an answer has ruled out holds nothing
  // up. An energy of 0 is known and passes; only null makes a food incomplete.
  const incomplete = eatenItems(items, states, questions, answers).find((item) => viewOf(item).kcal === null);
  // Also true for a reading without foods, since every holds for an empty list.
  const isEmpty = items.every(({ id }) => states[id]?.removed);
  // The entry is replaced as a whole, so change must return a full state; the entries of other
  // foods are carried over.
  const setItem = (itemId: string, change: (state: ItemState | undefined) => ItemState) =>
    updateMealPhotoCorrections(flow, 'states', (known) => ({ ...known, [itemId]: change(known[itemId]) }));

  async function revise(words: string): Promise<RevisionOutcome> {
    setSentence(words);
    const outcome = await reader.revise(words);
    // Clears only its own words: if a second sentence was sent while the first was being read, the
    // second stays until its own revision ends.
    setSentence((now) => (now === words ? null : now));
    return outcome;
  }

  async function requestClose(): Promise<void> {
    // A review counts as work even without corrections, while clarifying does so only from the
    // first answer on. In other phases the flow is discarded without asking.
    const hasWork =
      flow.phase === 'review' || (flow.phase === 'clarifying' && Object.keys(answers).length > 0);
    if (hasWork) {
      const isSure = await askToConfirm({
        title: t('app:nutrition.photo.discardTitle'),
        body: t(read?.manual ? 'app:nutrition.pending.closeBody' : 'app:nutrition.photo.discardBody'),
        confirm: t('app:nutrition.photo.discardConfirm'),
      });
      if (!isSure) return;
    }
    reader.discard();
  }

  // canSave and incomplete both depend on the review phase with no revision running, so during a
  // revision the one is false and the other undefined. editingItem is looked up by id in each
  // render: it follows a revised item, and becomes null when the id is gone or the phase changes.
  return {
    flow,
    items,
    questions,
    states,
    pins,
    answers,
    unappliedAnswers,
    // Emptying the list lifts the hold that unapplied answers put on saving.
    acknowledgeAnswers: () => setMealPhotoUnappliedAnswers(flow, []),
    totals,
    minors: previewMinors(items, states, questions, answers, pins),
    revising,
    canSave:
      flow.phase === 'review' &&
      !revising &&
      !isEmpty &&
      totals.kcal !== null &&
      unappliedAnswers.length === 0,
    /** The first food that keeps the meal from being saved. */
    incomplete: flow.phase === 'review' && !revising ? incomplete : undefined,
    /** No amount helps: what is known of that food holds no values. */
    lacksValues: (item: ReadingItem) => viewOf(item).kcal === null && viewOf(item).grams !== null,
    editingItem: (flow.phase === 'review' && items.find(({ id }) => id === desk.editedId)) || null,
    // Null means that no food is open, which closes the sheet.
    edit: (editedId: string | null) => setDesk((now) => ({ ...now, editedId })),
    // A new amount does not bring back a removed food, as the mark is carried over.
    onGrams: (itemId: string, grams: number) =>
      setItem(itemId, (state) => ({ grams, removed: state?.removed ?? false, amountEdited: true })),
    // The food stays in items and is only marked, so whoever lists the foods has to filter by that
    // mark.
    onRemove: (itemId: string) =>
      setItem(itemId, (state) => ({ grams: state?.grams ?? null, removed: true })),
    // Kept by question id, so a second answer to the same question replaces the first.
    onAnswer: (questionId: string, option: string) =>
      updateMealPhotoCorrections(flow, 'answers', (known) => ({ ...known, [questionId]: option })),
    onPin: (itemId: string, food: PickedFood | null) =>
      updateMealPhotoCorrections(flow, 'pins', (known) => {
        if (food) return { ...known, [itemId]: food };
        // The entry is left out rather than set to undefined. If there was no pin, the same object
        // goes back and nothing changes.
        return itemId in known
          ? Object.fromEntries(Object.entries(known).filter(([id]) => id !== itemId))
          : known;
      }),
    sentence,
    revise,
    requestClose,
    // The name is null until the trainee types one.
    save: () => reader.save(desk.name),
    name: desk.name,
    onName: (name: string) => setDesk((now) => ({ ...now, name })),
    renaming: desk.renaming,
    // Stays set until another draft lands and resets the desk.
    startRenaming: () => setDesk((now) => ({ ...now, renaming: true })),
  };
}

/**
 * Taken from what the hook returns, so a member added there reaches the components without a
 * second declaration.
 */
export type MealPhotoReview = ReturnType<typeof useMealPhotoReview>;
