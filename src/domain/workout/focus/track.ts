/*
 * Builds the stations that the focus view steps through from the sections of a workout screen. The
 * cards are flattened with their section's title as muscle, put in slot order and grouped alone or
 * in pairs. Each group becomes one station with its members, rounds, rest and preparation steps.
 * Its state comes last, because it is judged from the otherwise finished station.
 */
import { UNGROUPED_MUSCLE_KEY } from '../view/muscleTitle';
import type { ExerciseState, SessionExerciseCard, SessionScreenView } from '../view/screenView';
import { stationDone } from './progress';
import { type FocusMember, type FocusPrepStep, type FocusStation, isBanked, shortName } from './station';

interface MuscledCard {
  card: SessionExerciseCard;
  muscle: string | null;
}

/** Strings a workout's exercises into stations, in the order of today. */
export function buildFocusTrack({ sections }: Pick<SessionScreenView, 'sections'>): FocusStation[] {
  // Sections follow muscles, not the day's order, so the slots have to be sorted again. flatMap
  // has made a new array, so sorting in place leaves the view alone.
  const cards = sections
    .flatMap(({ key, title, exercises }) =>
      exercises.map((card) => ({ card, muscle: key === UNGROUPED_MUSCLE_KEY ? null : title })),
    )
    .sort((one, other) => one.card.slotIndex - other.card.slotIndex);

  const track: FocusStation[] = [];
  let at = 0;
  while (at < cards.length) {
    const [first, next] = cards.slice(at, at + 2);
    // Slots 1, 2 and 4, with 1 and 4 opening a superset, give the stations [1, 2] and [4]: the
    // last card has no next one and stands single.
    const together = first && next && alternate(first.card, next.card) ? 2 : 1;
    track.push(stationOf(cards.slice(at, at + together)));
    at += together;
  }
  return track;
}

const alternate = (card: SessionExerciseCard, next: SessionExerciseCard): boolean =>
  card.opensSuperset && next.slotIndex === card.slotIndex + 1;

export function roundRestSeconds(cards: readonly Pick<SessionExerciseCard, 'restSeconds'>[]): number | null {
  // Cards without a rest drop out, while a rest of 0 stays in. The longest one counts: 60 and 90
  // give 90. With no rest at all Math.max would answer -Infinity, hence the null.
  const rests = cards.flatMap(({ restSeconds }) => restSeconds ?? []);
  return rests.length > 0 ? Math.max(...rests) : null;
}

function stationOf(muscled: readonly MuscledCard[]): FocusStation {
  const cards = muscled.map(({ card }) => card);
  const members = muscled.map(memberOf);
  // Rounds are counted on the first member that isn't skipped, or on the first one when all are.
  // The state here only completes the object for stateOf, which replaces it.
  const station: FocusStation = {
    kind: cards.length > 1 ? 'superset' : 'single',
    slotIndex: cards[0]?.slotIndex ?? 0,
    members,
    rounds: (members.find(({ skipped }) => !skipped) ?? members[0])?.rows.length ?? 0,
    restSeconds: roundRestSeconds(cards),
    prep: members.flatMap(({ prepRows }, member) =>
      prepRows.map(({ kind }, row) => ({ member, row, kind }) as FocusPrepStep),
    ),
    prepDoneCount: members.flatMap(({ prepRows }) => prepRows).filter(isBanked).length,
    state: 'skipped',
  };
  return { ...station, state: stateOf(cards, station) };
}

function memberOf({ card, muscle }: MuscledCard): FocusMember {
  const isCardio = card.workingRows[0]?.cardio ?? false;
  return {
    exerciseId: card.id,
    name: card.name,
    shortName: shortName(card.name),
    // A part of a cardio workout is told by what it asks for.
    muscle: (isCardio && card.prescriptionText) || muscle,
    rows: card.workingRows,
    prepRows: card.prepGroups.flatMap(({ rows }) => rows),
    doneCount: card.doneCount,
    warmedUp: card.warmedUp,
    guide: card.guide,
    canSwap: card.canSwap,
    skipped: card.skipped,
  };
}

function stateOf(cards: readonly SessionExerciseCard[], station: FocusStation): ExerciseState {
  // Skipped cards have no say unless all are skipped. One done and one open card make a current
  // station.
  const first = cards.find(({ state }) => state !== 'skipped');
  if (!first) return 'skipped';
  if (stationDone(station)) return 'done';
  // The other half of a superset still has something to do.
  return first.state === 'done' ? 'current' : first.state;
}
