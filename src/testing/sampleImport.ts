import type {
  ProgramImportCandidate,
  ProgramImportLine,
  ProgramImportSession,
  ProgramImportView,
} from '@/contracts/training/programImportRecords';

// The draft of a brought programme for tests.

type PairedLine = Extract<ProgramImportLine, { kind: 'paired' }>;

export const sampleImportLine = (changes: Partial<PairedLine> = {}): PairedLine => ({
  kind: 'paired',
  rawName: 'Squat 3x8',
  exerciseKey: 'barbell_squat',
  decidedBy: 'extraction',
  allowedTechniques: ['superset', 'drop_set'],
  sets: 3,
  repMin: 8,
  repMax: 8,
  holdSeconds: null,
  restSeconds: null,
  proposedNumbers: { sets: 3, repMin: 8, repMax: 8, holdSeconds: null, restSeconds: 120, stated: true },
  estimatedMinutes: 9,
  ...changes,
});

export const sampleImportSession = (changes: Partial<ProgramImportSession> = {}): ProgramImportSession => ({
  rawTitle: 'Day A',
  proposedTitle: 'יום א׳',
  estimatedMinutes: 9,
  lines: [sampleImportLine()],
  ...changes,
});

export const sampleImportCandidate = (
  changes: Partial<ProgramImportCandidate> = {},
): ProgramImportCandidate => ({
  index: 0,
  nameHe: 'סקוואט',
  nameEn: 'Barbell Squat',
  muscles: ['quadriceps'],
  secondaryMuscles: ['glutes', 'lower back'],
  implement: 'barbell',
  counsel: null,
  ...changes,
});

export const sampleImport = (changes: Partial<ProgramImportView> = {}): ProgramImportView => ({
  importId: '1a900000-0000-4000-8000-000000000001',
  draft: { sourceKind: 'text', authority: 'unknown', sessions: [sampleImportSession()] },
  candidates: [sampleImportCandidate()],
  band: {
    low: 10,
    high: 20,
    evidence: 'meta_analysis',
    source: 'review',
    minimum: { value: 4, evidence: 'meta_analysis', source: 'review' },
    ceiling: { value: 30, evidence: 'contested', source: 'review' },
    perSession: { value: 10, evidence: 'practice', source: 'review' },
  },
  weeklySetsPerMuscleCeiling: 30,
  sessionWorkingSetsMax: 25,
  ...changes,
});
