import type { WorkoutSessionExercise, WorkoutSet } from '@/contracts/workoutSession/records';
import { guideOf, type MovementGuide } from '@/domain/exercises/movementGuide';
import { type PlanExercise, type PlanSlot, type PrepKind, prepKindOf } from '@/domain/program/planSession';
import { buildRows } from '../sets/buildRows';
import type { SessionLocalState } from '../sets/localState';
import type { SessionRow } from '../sets/sessionRow';
import { rowTargetOf } from './slotTarget';
import type { RampRung } from './warmupRamp';

type Slot = WorkoutSessionExercise;

export interface PlannedSlot {
  slot: Slot;
  planSlot: PlanSlot | null;
}

interface PrepInputs {
  blocks: readonly PlanExercise[];
  sets: readonly WorkoutSet[];
}

interface WarmupInputs extends PrepInputs {
  /** How many of its sets were left out while another exercise came first. */
  skipped: number;
}

/** The preparing rows of an exercise, of one kind. */
export interface PrepGroup {
  kind: PrepKind;
  rows: SessionRow[];
  /** Whether the programme asks for them. */
  prescribed: boolean;
}

/** The warm-up that opens the whole workout. */
export interface SessionWarmup {
  name: string;
  rows: SessionRow[];
  guide: MovementGuide;
}

export interface SessionPrep {
  /** Whether the slot opens the workout, and with it its warm-up. */
  leads: (slot: Slot) => boolean;
  inputsFor: (planned: PlannedSlot) => PrepInputs;
  warmupFor: (slot: Slot) => WarmupInputs | null;
  /** How many sets of that warm-up were done or left out while the slot led the workout. */
  warmedUpAt: (slot: Slot) => number;
}

const isWarmup = (block: PlanExercise): boolean => prepKindOf(block) === 'warmup';
const isWarmupSet = ({ setKind }: WorkoutSet): boolean => setKind === 'warmup';

/**
 * Tells the warm-up of the workout from those of its exercises. The first stands before the programme's first exercise
 * and belongs to whichever exercise comes first today.
 */
export function sessionPrep(opening: readonly PlanExercise[], planned: readonly PlannedSlot[]): SessionPrep {
  const warmups = opening.filter(isWarmup);
  const lead = (planned.find(({ slot }) => slot.skippedAt === null) ?? planned[0])?.slot;
  const ownBlocks = ({ planSlot }: PlannedSlot) =>
    (planSlot?.preparation ?? []).filter((block) => !warmups.includes(block));
  const warmsUpItself = (one: PlannedSlot) => ownBlocks(one).some(isWarmup);
  const leads = (slot: Slot) => warmups.length > 0 && slot === lead;
  const sharing = planned.filter((one) => !warmsUpItself(one)).map(({ slot }) => slot);
  return {
    leads,
    inputsFor: (one) => ({
      blocks: ownBlocks(one),
      sets:
        warmups.length === 0 || warmsUpItself(one)
          ? one.slot.sets
          : one.slot.sets.filter((set) => !isWarmupSet(set)),
    }),
    warmupFor: (slot) =>
      leads(slot)
        ? {
            blocks: warmups,
            sets: sharing.flatMap(({ sets }) => sets.filter(isWarmupSet)),
            skipped: sharing.reduce(
              (sum, other) => sum + (other === slot ? 0 : (other.skippedWarmupSets ?? 0)),
              0,
            ),
          }
        : null,
    warmedUpAt: (slot) =>
      warmups.length > 0 && sharing.includes(slot)
        ? slot.sets.filter(isWarmupSet).length + (slot.skippedWarmupSets ?? 0)
        : 0,
  };
}

export const buildPrepGroups = (
  slot: Slot,
  { blocks, sets }: PrepInputs,
  local: SessionLocalState,
  ramp: readonly RampRung[] | null = null,
): PrepGroup[] =>
  (['warmup', 'ramp_up'] as const).flatMap((kind) => {
    const block = blocks.find((one) => prepKindOf(one) === kind);
    const asked = block?.prescribed ?? null;
    const rungs = kind === 'ramp_up' && !block ? ramp : null;
    const rows = buildRows({
      exerciseId: slot.id,
      kind,
      sets,
      plannedCount: asked?.sets ?? rungs?.length ?? 0,
      prescribed: asked && rowTargetOf(slot, asked),
      local,
      server: slot,
      equipment: slot.equipment,
      swappedAt: kind === 'ramp_up' ? slot.swappedAt : null,
      rungs,
    });
    return rows.length > 0 ? [{ kind, rows, prescribed: block !== undefined }] : [];
  });

export function buildSessionWarmup(
  slot: Slot,
  warmup: WarmupInputs | null,
  local: SessionLocalState,
): SessionWarmup | null {
  const block = warmup?.blocks[0];
  if (!warmup || !block) return null;
  const rows = buildRows({
    exerciseId: slot.id,
    kind: 'warmup',
    sets: warmup.sets,
    plannedCount: (block.prescribed?.sets ?? 0) - warmup.skipped,
    prescribed: block.prescribed,
    local,
    server: slot,
  });
  return rows.length > 0
    ? { name: block.name, rows, guide: guideOf(block.metadata ?? null, block.name) }
    : null;
}

export const openWarmupRow = (warmup: SessionWarmup | null): SessionRow | null =>
  warmup?.rows.find(({ setId }) => setId === null) ?? null;
