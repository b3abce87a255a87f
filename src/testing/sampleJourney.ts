import type { Journey, JourneyAward } from '@/contracts/journey/journey';
import type { Progress } from '@/contracts/journey/progress';

// A trainee's long view and last week for tests.

export const sampleAward = (changes: Partial<JourneyAward> = {}): JourneyAward => ({
  key: 'sessions-10',
  family: 'consistency',
  version: 1,
  threshold: 10,
  unit: 'sessions',
  publicLabel: '10 אימונים',
  earnedAt: '2026-02-20',
  progress: null,
  unseen: false,
  ...changes,
});

export const sampleJourney = (changes: Partial<Journey> = {}): Journey => ({
  availability: 'available',
  memberSince: '2026-01-04T08:00:00.000Z',
  weight: {
    points: [{ localDate: '2026-01-04', valueKg: 82 }],
    startKg: 82,
    currentKg: 80.4,
    deltaKg: -1.6,
  },
  days: [{ localDate: '2026-02-26', sessions: 1, volumeKg: 4200 }],
  weeks: [{ startDate: '2026-02-22', sessions: 3, met: true }],
  totals: { sessions: 12, weeksWithSession: 5, weeksObserved: 8 },
  records: {
    busiestMonth: { month: '2026-02', sessions: 9 },
    longestStreak: { weeks: 4, startDate: '2026-02-01', endDate: '2026-02-28' },
    heaviestLift: {
      exerciseId: 'squat',
      name: 'סקוואט',
      loadKg: 90,
      reps: 5,
      localDate: '2026-02-26',
    },
  },
  awards: [sampleAward()],
  ...changes,
});

export const sampleProgress = (changes: Partial<Progress> = {}): Progress => ({
  availability: 'available',
  rangeDays: 7,
  weight: [{ localDate: '2026-03-01', deviceDate: '2026-03-02', value: 80.4, unit: 'kg' }],
  measurements: [{ localDate: '2026-03-01', value: 84, unit: 'cm', name: 'waist' }],
  volume: [{ localDate: '2026-02-26', value: 4200, unit: 'kg' }],
  consistency: [{ localDate: '2026-02-26', completed: 1, expected: 1 }],
  macroAverages: { kcal: 2050, proteinG: 140, carbsG: 200, fatG: 68, fiberG: 27 },
  intake: { days: [{ localDate: '2026-03-01', kcal: null }], kcalTarget: 2100 },
  steps: { days: [{ localDate: '2026-03-01', steps: 6200 }], targetPerDay: 8000, connected: true },
  streak: {
    currentWeeks: 2,
    bestWeeks: 4,
    targetSessions: 3,
    sessionsThisWeek: 1,
    weeks: [{ startDate: '2026-03-01', sessions: 1, met: false, isCurrent: true }],
  },
  cumulativeVolumeKg: 4200,
  personalRecords: [
    {
      exerciseId: 'squat',
      name: 'סקוואט',
      nameEn: 'Squat',
      localDate: '2026-02-26',
      loadKg: 90,
      reps: 5,
      previousLoadKg: 85,
      run: [{ localDate: '2026-02-26', loadKg: 90, reps: 5 }],
    },
  ],
  muscleBalance: [{ group: 'legs', sharePct: 40 }],
  weeklyMuscleSets: {
    weekStartLocalDate: '2026-03-01',
    groups: [{ group: 'legs', planned: 10, done: 4, minimum: 6, low: 8, high: 16 }],
  },
  ...changes,
});
