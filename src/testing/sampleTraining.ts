import type { Exercise } from '@/contracts/exercises/prescription';
import type { Training, WorkoutProgram } from '@/contracts/training/records';

// A trainee's programme and training for tests.

type ProgramSession = WorkoutProgram['sessions'][number];

export const sampleExercise = (changes: Partial<Exercise> = {}): Exercise => ({
  name: 'סקוואט',
  prescriptionText: '3 × 8-12',
  prescriptionBase: null,
  effortNote: null,
  prescribed: {
    exerciseKey: 'barbell_squat',
    setKind: 'working',
    sets: 3,
    repRange: { min: 8, max: 12 },
    holdSeconds: null,
    restSeconds: 120,
    loadKg: 60,
    substitutionGroup: 'squat',
    primaryMuscles: ['quadriceps'],
    supersetWithNext: null,
    suggestedStartKg: null,
    loadStepKg: 2.5,
  },
  sets: null,
  reps: null,
  loadKg: null,
  restSeconds: null,
  metadata: null,
  ...changes,
});

export const sampleProgramSession = (changes: Partial<ProgramSession> = {}): ProgramSession => ({
  title: 'רגליים',
  shapeName: null,
  focus: null,
  completion: { state: 'not_started', lastCompletedAt: null, timesThisWeek: 0, attemptSessionId: null },
  exercises: [sampleExercise()],
  ...changes,
});

export const sampleProgram = (changes: Partial<WorkoutProgram> = {}): WorkoutProgram => ({
  id: '91a00000-0000-4000-8000-000000000001',
  title: null,
  weeklySummary: 'אימון אחד בשבוע',
  sessionsPerWeek: 1,
  source: 'onboarding',
  advisories: [],
  phase: null,
  currentWeek: 1,
  totalWeeks: 8,
  sessions: [sampleProgramSession()],
  ...changes,
});

export const sampleTraining = (changes: Partial<Training> = {}): Training => ({
  todayTraining: { state: 'planned', sessionIndex: 0, sessionId: null, title: 'רגליים' },
  availability: 'available',
  localDate: '2026-03-01',
  program: sampleProgram(),
  rationale: null,
  preferredTrainingDays: ['sun'],
  trainingHistory: { weekStartLocalDate: '2026-03-01', weeksPublished: 4, entries: [] },
  completedSets: [],
  activities: { availability: 'empty', items: [] },
  capabilities: { structuredPrescription: true, loggedActivities: false },
  ...changes,
});
