import type { WorkoutProgram } from '@/contracts/training/records';
import type { PriorSet, WorkoutSessionView } from '@/contracts/workoutSession/records';
import { guideOf, type MovementGuide } from '@/domain/exercises/movementGuide';
import { liveSessionDisplayTitle, liveSessionIndex } from '@/domain/program/liveSession';
import { type PlanSlot, plannedRest, planSlots } from '@/domain/program/planSession';
import { effortText, loadText } from '@/domain/program/workoutPlan';
import { t } from '@/session/i18n/t';
import { buildRows } from '../sets/buildRows';
import { EMPTY_LOCAL_STATE, type SessionLocalState } from '../sets/localState';
import type { SessionRow } from '../sets/sessionRow';
import { muscleKey, muscleTitle } from './muscleTitle';
import {
  buildPrepGroups,
  buildSessionWarmup,
  type PlannedSlot,
  type PrepGroup,
  type SessionPrep,
  type SessionWarmup,
  sessionPrep,
} from './sessionPrep';
import { type SlotTarget, slotTarget } from './slotTarget';
import { rampRungs } from './warmupRamp';

/** By slot, how the exercise that it holds now went the last time. */
export type PriorSetsIndex = ReadonlyMap<string, { sets: readonly PriorSet[]; performedAt: string }>;

export const NO_PRIOR_SETS: PriorSetsIndex = new Map();

export type ExerciseState = 'skipped' | 'done' | 'current' | 'upcoming';

/** One exercise of a running workout: what was planned, what is done, what comes next. */
export interface SessionExerciseCard {
  /** That of the slot. */
  id: string;
  slotIndex: number;
  name: string;
  performedExerciseId: string | null;
  swappedFromName: string | null;
  /** Of the exercise itself, not of one that it has replaced. */
  prescriptionText: string | null;
  state: ExerciseState;
  skipped: boolean;
  restSeconds: number | null;
  /** Whether it alternates with the next one. */
  opensSuperset: boolean;
  userAdded: boolean;
  /** A cardio workout keeps its parts. */
  canSwap: boolean;
  guide: MovementGuide;
  prepGroups: PrepGroup[];
  sessionWarmup: SessionWarmup | null;
  /** Sets of the workout's warm-up that stand under this exercise, done or left out. */
  warmedUp: number;
  workingRows: SessionRow[];
  doneCount: number;
  /** null while the number of sets is open. */
  targetCount: number | null;
  /** Sets that the trainee has left out. */
  skippedSets: number;
  effortText: string | null;
  loadText: string | null;
}

export interface SessionSection {
  key: string;
  title: string;
  exercises: SessionExerciseCard[];
}

export interface SessionScreenView {
  sessionId: string;
  title: string;
  startedAt: string;
  doneExercises: number;
  plannedExercises: number;
  workingSetCount: number;
  /** null while any exercise's number of sets is open. */
  plannedSetCount: number | null;
  /** By muscle, in the order of the workout. */
  sections: SessionSection[];
}

interface SlotFacts extends PlannedSlot {
  target: SlotTarget;
  doneCount: number;
  owed: number | null;
}

/** Joins what the programme planned with what was done. */
export function buildSessionScreenView(
  session: WorkoutSessionView,
  program: Pick<WorkoutProgram, 'sessions'> | null | undefined,
  local: SessionLocalState = EMPTY_LOCAL_STATE,
  prior: PriorSetsIndex = NO_PRIOR_SETS,
): SessionScreenView {
  const plan = planSlotsOf(session, program);
  const facts = matchedSlots(session, plan).map(factsOf);
  const current = facts.find(
    ({ slot, doneCount, owed }) =>
      slot.outcome === 'pending' && slot.skippedAt === null && (owed === null || doneCount < owed),
  );
  const prep = sessionPrep(plan[0]?.preparation ?? [], facts);

  const sections = new Map<string, SessionSection>();
  for (const [index, one] of facts.entries()) {
    // What the trainee adds to a cardio workout may well be lifted.
    const isPartOfCardio = session.kind === 'cardio' && !one.slot.userAdded;
    const key = muscleKey(one.slot.muscleGroup);
    const section = sections.get(key) ?? { key, title: muscleTitle(one.slot.muscleGroup), exercises: [] };
    sections.set(key, section);
    section.exercises.push(
      cardOf(one, {
        state: stateOf(one, one === current),
        opensSuperset: opensSuperset(one, facts[index + 1]),
        canSwap: !isPartOfCardio,
        cardio: isPartOfCardio || isRun(one),
        prep,
        local,
        prior,
      }),
    );
  }
  return {
    sessionId: session.id,
    title: liveSessionDisplayTitle(program, session, t('app:workout.yourWorkout')),
    startedAt: session.startedAt,
    doneExercises: session.completedExercises,
    plannedExercises: session.plannedExercises,
    workingSetCount: session.workingSetCount,
    plannedSetCount: plannedSetCountOf(facts),
    sections: [...sections.values()],
  };
}

export function sessionProgress(view: SessionScreenView): { ratio: number; percent: number } {
  const [done, planned] =
    view.plannedSetCount === null
      ? [view.doneExercises, view.plannedExercises]
      : [view.workingSetCount, view.plannedSetCount];
  const ratio = planned === 0 ? 0 : Math.min(1, done / planned);
  return { ratio, percent: Math.round(ratio * 100) };
}

function planSlotsOf(
  session: WorkoutSessionView,
  program: Pick<WorkoutProgram, 'sessions'> | null | undefined,
): PlanSlot[] {
  if (session.kind === 'cardio') return [];
  const planned = program?.sessions[liveSessionIndex(program.sessions, session) ?? -1];
  return planned ? planSlots(planned) : [];
}

/** By name, since the trainee may have changed the order; a name that stands twice is matched in order. */
function matchedSlots({ exercises }: WorkoutSessionView, plan: readonly PlanSlot[]): PlannedSlot[] {
  const left = [...plan];
  return [...exercises]
    .sort((one, other) => one.slotIndex - other.slotIndex)
    .map((slot) => {
      const at = slot.userAdded ? -1 : left.findIndex(({ exercise }) => exercise.name === slot.plannedName);
      return { slot, planSlot: at < 0 ? null : (left.splice(at, 1)[0] ?? null) };
    });
}

function factsOf(planned: PlannedSlot): SlotFacts {
  const { slot, planSlot } = planned;
  const target = slotTarget(slot, planSlot);
  const doneCount = slot.sets.filter(({ setKind }) => setKind === 'working').length;
  const wanted = target.workingTarget;
  const owed =
    wanted === null ? null : Math.max(doneCount, wanted + (slot.addedSets ?? 0) - (slot.skippedSets ?? 0));
  return { ...planned, target, doneCount, owed };
}

function stateOf({ slot, doneCount, owed }: SlotFacts, isCurrent: boolean): ExerciseState {
  if (slot.skippedAt !== null || slot.outcome === 'not_attempted_due_to_session_end') return 'skipped';
  if (slot.outcome === 'completed' || (owed !== null && doneCount >= owed)) return 'done';
  return isCurrent ? 'current' : 'upcoming';
}

function plannedSetCountOf(facts: readonly SlotFacts[]): number | null {
  let sum = 0;
  for (const { slot, doneCount, owed } of facts) {
    const wanted = slot.skippedAt === null ? owed : doneCount;
    if (wanted === null) return null;
    sum += wanted;
  }
  return sum;
}

/** A walk or a ride among exercises with weights: it runs against the clock, too, and counts in minutes. */
const isRun = ({ slot, target }: SlotFacts): boolean =>
  slot.metadata?.category === 'cardio' && Boolean(target.rows?.holdSeconds);

/** A planned superset is one only with its planned partner: that may have been removed or moved since. */
const opensSuperset = ({ slot, planSlot, target }: SlotFacts, next: SlotFacts | undefined): boolean =>
  slot.supersetWithNext ??
  (planSlot !== null &&
    Boolean(target.prescribed?.supersetWithNext) &&
    next?.planSlot?.slotIndex === planSlot.slotIndex + 1);

interface Surroundings extends Pick<SessionExerciseCard, 'state' | 'opensSuperset' | 'canSwap'> {
  cardio: boolean;
  prep: SessionPrep;
  local: SessionLocalState;
  prior: PriorSetsIndex;
}

function cardOf(
  facts: SlotFacts,
  { cardio, prep, local, prior, ...place }: Surroundings,
): SessionExerciseCard {
  const { slot, planSlot, target, doneCount, owed } = facts;
  const { prescribed } = target;
  const before = prior.get(slot.id);
  const workingRows = buildRows({
    exerciseId: slot.id,
    kind: 'working',
    sets: slot.sets,
    plannedCount: target.workingTarget ?? 1,
    prescribed: target.rows,
    local,
    priorSets: before?.sets,
    priorPerformedAt: before?.performedAt,
    server: slot,
    cardio,
    repsBySet: slot.targetRepsBySet,
    equipment: slot.equipment,
    swappedAt: slot.swappedAt,
  });
  const inputs = prep.inputsFor(facts);
  // Nobody works up to a ride.
  const prepInputs = cardio ? { ...inputs, blocks: [] } : inputs;
  const ramp = cardio ? null : rampFor(facts, prep, workingRows[0]);
  const planMetadata = slot.swappedAt === null ? planSlot?.exercise.metadata : null;
  return {
    id: slot.id,
    slotIndex: slot.slotIndex,
    name: slot.performedName,
    performedExerciseId: slot.performedExerciseId,
    swappedFromName: slot.swappedAt === null ? null : slot.plannedName,
    prescriptionText: slot.swappedAt === null ? slot.plannedPrescription : null,
    ...place,
    userAdded: slot.userAdded,
    skipped: slot.skippedAt !== null,
    restSeconds: slot.restSeconds ?? plannedRest(prescribed?.restSeconds ?? null),
    guide: guideOf(slot.metadata ?? planMetadata ?? null, slot.performedName),
    prepGroups: buildPrepGroups(slot, prepInputs, local, ramp),
    sessionWarmup: buildSessionWarmup(slot, prep.warmupFor(slot), local),
    warmedUp: prep.warmedUpAt(slot),
    workingRows,
    doneCount,
    targetCount: owed,
    skippedSets: slot.skippedSets ?? 0,
    effortText: (prescribed && effortText(prescribed)) || null,
    loadText: prescribed && loadText(prescribed),
  };
}

/** Only the first exercise with weights gets a ramp, and only until somebody has started without it. */
function rampFor({ slot, planSlot }: SlotFacts, prep: SessionPrep, first: SessionRow | undefined) {
  const hasSet = (kind: SessionRow['kind']) => slot.sets.some(({ setKind }) => setKind === kind);
  if (!prep.leads(slot) || !first?.takesLoad || (hasSet('working') && !hasSet('ramp_up'))) return null;
  const step = slot.swappedAt === null ? planSlot?.exercise.prescribed?.loadStepKg : null;
  return rampRungs(first.loadKg, step ?? null);
}
