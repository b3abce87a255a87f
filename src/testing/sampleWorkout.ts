import type {
  WorkoutSessionExercise,
  WorkoutSessionView,
  WorkoutSet,
} from '@/contracts/workoutSession/records';

// A live workout for tests.

const STARTED_AT = '2026-03-01T16:00:00.000Z';

export const sampleSet = (changes: Partial<WorkoutSet> = {}): WorkoutSet => ({
  id: '5e700000-0000-4000-8000-000000000001',
  sessionExerciseId: '51070000-0000-4000-8000-000000000001',
  setIndex: 1,
  reps: 8,
  durationSeconds: null,
  loadKg: 60,
  rpe: null,
  setKind: 'working',
  loggedAt: '2026-03-01T16:05:00.000Z',
  notes: null,
  ...changes,
});

export const sampleSlot = (changes: Partial<WorkoutSessionExercise> = {}): WorkoutSessionExercise => ({
  id: '51070000-0000-4000-8000-000000000001',
  slotIndex: 1,
  plannedExerciseId: 'e8e70000-0000-4000-8000-000000000001',
  plannedName: 'סקוואט',
  plannedPrescription: '3 × 8',
  muscleGroup: 'quadriceps',
  performedExerciseId: 'e8e70000-0000-4000-8000-000000000001',
  performedName: 'סקוואט',
  performedIdentity: { source: 'catalogue', exerciseId: 'e8e70000-0000-4000-8000-000000000001' },
  equipment: ['barbell'],
  metadata: null,
  userAdded: false,
  swappedAt: null,
  swapReason: null,
  skippedAt: null,
  supersetWithNext: null,
  restSeconds: 120,
  targetReps: null,
  targetSets: 3,
  addedSets: 0,
  skippedSets: 0,
  outcome: 'pending',
  sets: [],
  ...changes,
});

export const sampleWorkout = (changes: Partial<WorkoutSessionView> = {}): WorkoutSessionView => ({
  id: '5e550000-0000-4000-8000-000000000001',
  status: 'in_progress',
  workoutPlanId: '91a00000-0000-4000-8000-000000000001',
  planVersion: 1,
  planSessionTitle: 'רגליים',
  planSessionIndex: 0,
  startedAt: STARTED_AT,
  lastActivityAt: STARTED_AT,
  finalizedAt: null,
  completionReason: null,
  reasonConfirmed: false,
  effortRating: null,
  plannedExercises: 1,
  completedExercises: 0,
  workingSetCount: 0,
  workingVolumeKg: 0,
  exercises: [sampleSlot()],
  ...changes,
});
