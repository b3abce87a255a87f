import type { PrescribedExercise, WorkoutSetKind } from '@/contracts/exercises/prescription';
import { isWalk } from '@/contracts/workoutSession/aimAfterSwap';
import type { PriorSet, WorkoutSessionExercise, WorkoutSet } from '@/contracts/workoutSession/records';
import { setsSince } from '@/domain/program/slotsByExercise';
import { durationLabel, minutesShortLabel } from '@/domain/words/durations';
import { t } from '@/session/i18n/t';
import { takesExternalLoad } from './externalLoad';
import type { RowValues, SessionLocalState } from './localState';
import { ROW_FIELDS } from './rowFields';
import { lastingIdOf, openRowKey, setRowKey } from './rowKeys';
import { rowCountOf, type SessionRow } from './sessionRow';

/** What the rows of an exercise aim at. */
export type RowTarget = Pick<PrescribedExercise, 'repRange' | 'holdSeconds' | 'loadKg'>;

interface RowsInput {
  exerciseId: string;
  kind: WorkoutSetKind;
  /** Those of the whole slot, of any kind. */
  sets: readonly WorkoutSet[];
  plannedCount: number;
  prescribed: RowTarget | null;
  local: SessionLocalState;
  priorSets?: readonly PriorSet[];
  priorPerformedAt?: string | null;
  /** The slot as the service knows it, for its counts of rows and its proposals. */
  server?: Partial<WorkoutSessionExercise>;
  cardio?: boolean;
  /** Targets of their own for each set. */
  repsBySet?: readonly number[] | null;
  equipment?: readonly string[];
  swappedAt?: string | null;
  /** Of the way up to the working load, one for each row. */
  rungs?: readonly RowValues[] | null;
}

type Proposal = Pick<SessionRow, 'reps' | 'loadKg' | 'source' | 'sourceDay'>;

/** The rows of one kind of an exercise: the logged sets, then what is still to be done. */
export function buildRows(input: RowsInput): SessionRow[] {
  const { exerciseId, kind, prescribed, local, cardio = false } = input;
  const logged = input.sets
    .filter((set) => set.setKind === kind)
    .sort((one, other) => one.setIndex - other.setIndex);
  const carried = setsSince(logged, input.swappedAt ?? null);
  const hold =
    cardio ||
    (prescribed?.holdSeconds ?? null) !== null ||
    carried.some((set) => set.durationSeconds !== null);

  const rowOf = (ordinal: number, key: string, isRun = cardio) => {
    const target = targetFor(ordinal, prescribed, input.repsBySet);
    return {
      key,
      ordinal,
      kind,
      ...(isRun && { cardio: isRun }),
      ...targetTexts(target, isRun),
      targetLoadKg: prescribed?.loadKg ?? null,
      takesLoad: takesExternalLoad(input.equipment),
    };
  };

  const banked = logged.map((set, at): SessionRow => {
    const key = setRowKey(lastingIdOf(set));
    const draft = local.drafts[key];
    const committed = { reps: rowCountOf(set), loadKg: ownLoad(set.loadKg, input) };
    // What was done before a swap is neither held nor run because the exercise in its place is.
    const isOfPresent = carried.includes(set);
    return {
      ...rowOf(at + 1, key, isOfPresent ? cardio : isWalk(set.durationSeconds)),
      ...(draft ?? committed),
      setId: lastingIdOf(set),
      state: draft ? 'draft' : 'committed',
      hold: (hold && isOfPresent) || set.durationSeconds !== null,
      source: 'saved',
      sourceDay: null,
      committed,
    };
  });

  const previous = banked.filter(({ setId }) => carried.some((set) => lastingIdOf(set) === setId)).at(-1);
  const proposalOf = proposals(input, { done: carried.length, previous, hold });
  const { open, added } = openRowCount(input, logged.length);
  const ordinals = Array.from({ length: open }, (_, at) => logged.length + at + 1);
  return banked.concat(
    ordinals.map((ordinal, at) => {
      const key = openRowKey(exerciseId, kind, ordinal);
      const draft = local.drafts[key];
      return {
        ...rowOf(ordinal, key),
        ...(draft
          ? { ...draft, source: 'none', sourceDay: null }
          : proposalOf(ordinal, at, at - (open - added))),
        setId: null,
        state: draft ? 'draft' : 'planned',
        hold,
        committed: null,
      };
    }),
  );
}

/** The service keeps a 0 for no weight, too. That is none where nobody would take one. */
const ownLoad = (loadKg: number | null, { prescribed, equipment }: RowsInput): number | null =>
  loadKg === 0 && (prescribed?.loadKg ?? null) === null && !takesExternalLoad(equipment) ? null : loadKg;

const addedRows = ({ local, exerciseId, kind }: RowsInput) =>
  (local.extraRows[exerciseId] ?? []).filter((row) => row.kind === kind);

/** The service's counts win over the phone's. */
function openRowCount(input: RowsInput, logged: number): { open: number; added: number } {
  const { exerciseId, kind, local, server, plannedCount } = input;
  const added = server?.[ROW_FIELDS[kind].added] ?? addedRows(input).length;
  const skipped =
    server?.[ROW_FIELDS[kind].skipped] ??
    (local.skippedRows[exerciseId] ?? []).filter((one) => one === kind).length;
  return { open: Math.max(0, plannedCount + added - skipped - logged), added };
}

interface Done {
  /** How many sets of the present exercise. */
  done: number;
  previous: SessionRow | undefined;
  hold: boolean;
}

/**
 * What somebody most likely does next: what the service says, what the row was added with, the same as last time, as
 * in the set before, or as planned.
 */
function proposals(input: RowsInput, { done, previous, hold }: Done) {
  const { kind, server, prescribed, repsBySet, cardio } = input;
  const seeds = server?.addedSets === undefined ? addedRows(input) : [];

  return (ordinal: number, openAt: number, addedAt: number): Proposal => {
    const told = server?.rowDefaults?.find((row) => row.kind === kind && row.ordinal === ordinal);
    if (told) {
      const { reps, durationSeconds, loadKg, source, sourceDay } = told;
      return { reps: durationSeconds ?? reps, loadKg: ownLoad(loadKg, input), source, sourceDay };
    }
    const seed = seeds[addedAt]?.seed ?? input.rungs?.[ordinal - 1];
    if (seed) return { ...seed, source: 'plan', sourceDay: null };

    // The walk before may have been another part of a workout, or broken off early.
    if (cardio && prescribed?.holdSeconds) return plannedProposal(ordinal, input);

    const prior = input.priorSets?.find(
      (set) => set.ordinal === done + openAt + 1 && (set.durationSeconds !== null) === hold,
    );
    if (prior) {
      const sourceDay = input.priorPerformedAt ?? null;
      return {
        reps: rowCountOf(prior),
        loadKg: ownLoad(prior.loadKg, input),
        source: 'lastTime',
        sourceDay,
      };
    }
    const before = (!hold && repsBySet?.[ordinal - 1]) || previous?.reps;
    if (previous && before) {
      return { reps: before, loadKg: previous.loadKg, source: 'previousSet', sourceDay: null };
    }
    return plannedProposal(ordinal, input);
  };
}

function plannedProposal(ordinal: number, { prescribed, repsBySet }: RowsInput): Proposal {
  const target = targetFor(ordinal, prescribed, repsBySet);
  const reps = target?.holdSeconds ?? target?.repRange?.max ?? null;
  const loadKg = prescribed?.loadKg ?? null;
  return { reps, loadKg, source: reps === null && loadKg === null ? 'none' : 'plan', sourceDay: null };
}

function targetFor(
  ordinal: number,
  prescribed: RowTarget | null,
  repsBySet: readonly number[] | null | undefined,
): RowTarget | null {
  const reps = repsBySet?.[ordinal - 1];
  if (reps === undefined || (prescribed?.holdSeconds ?? null) !== null) return prescribed;
  return { holdSeconds: null, loadKg: prescribed?.loadKg ?? null, repRange: { min: reps, max: reps } };
}

function targetTexts(
  target: RowTarget | null,
  cardio: boolean,
): Pick<SessionRow, 'targetReps' | 'targetRepsCount'> {
  const seconds = target?.holdSeconds ?? null;
  if (seconds !== null) {
    const targetReps = cardio ? minutesShortLabel(seconds) : durationLabel(seconds);
    return { targetReps, targetRepsCount: seconds };
  }
  const range = target?.repRange;
  if (!range) return { targetReps: null, targetRepsCount: null };
  const { min, max } = range;
  return {
    targetReps: min === max ? String(min) : t('common:values.range', { min, max }),
    targetRepsCount: max,
  };
}
