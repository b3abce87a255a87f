import type { JourneyAward } from '@/contracts/journey/journey';
import { shiftDayKey } from '@/contracts/shared/logicalDay';
import { calendarDayOf, calendarTodayOf, daysBetween } from '../days';
import type { Trainee } from '../trainee';
import { finishedWorkouts } from './workoutSession/workouts';

type Definition = Pick<JourneyAward, 'key' | 'family' | 'threshold' | 'unit' | 'publicLabel'>;

const AWARDS: Definition[] = [
  {
    key: 'first-session',
    family: 'journeyFirst',
    threshold: 1,
    unit: 'sessions',
    publicLabel: 'האימון הראשון',
  },
  {
    key: 'rounds-10',
    family: 'journeyFirst',
    threshold: 10,
    unit: 'rounds',
    publicLabel: 'עשרת הסטים הראשונים',
  },
  { key: 'sessions-10', family: 'consistency', threshold: 10, unit: 'sessions', publicLabel: '10 אימונים' },
  { key: 'sessions-25', family: 'consistency', threshold: 25, unit: 'sessions', publicLabel: '25 אימונים' },
  { key: 'sessions-50', family: 'consistency', threshold: 50, unit: 'sessions', publicLabel: '50 אימונים' },
  { key: 'lost-3', family: 'bodyProgress', threshold: 3, unit: 'kg', publicLabel: '3 קילו בדרך ליעד' },
  { key: 'days-30', family: 'tenure', threshold: 30, unit: 'days', publicLabel: 'חודש יחד' },
  { key: 'days-100', family: 'tenure', threshold: 100, unit: 'days', publicLabel: '100 ימים יחד' },
];

/** What counts towards an award, by the days on which it came. */
function stepsTowards(trainee: Trainee, unit: Definition['unit']): { localDate: string; amount: number }[] {
  const workouts = finishedWorkouts(trainee).filter(({ session }) => session.workingSetCount > 0);
  switch (unit) {
    case 'sessions':
      return workouts.map(({ localDate }) => ({ localDate, amount: 1 }));
    case 'rounds':
      return workouts.map(({ localDate, session }) => ({ localDate, amount: session.workingSetCount }));
    case 'kg':
      return towardsTarget(trainee);
    default: {
      const joined = calendarDayOf(trainee, new Date(trainee.account.createdAt));
      const days = daysBetween(joined, calendarTodayOf(trainee));
      return Array.from({ length: days }, (_, day) => ({
        localDate: shiftDayKey(joined, day + 1),
        amount: 1,
      }));
    }
  }
}

function towardsTarget({ weighIns, answers }: Trainee) {
  const [first] = weighIns;
  const target = answers.b04?.targetWeightKg;
  if (!first || !target) return [];
  const direction = Math.sign(target - first.valueKg);
  return weighIns.slice(1).map(({ localDate, valueKg }, place) => ({
    localDate,
    amount: direction * (valueKg - (weighIns[place]?.valueKg ?? valueKg)),
  }));
}

export const awardsOf = (trainee: Trainee): JourneyAward[] =>
  AWARDS.map((award) => {
    const { key, threshold, unit } = award;
    let current = 0;
    let earnedAt: string | null = null;
    for (const { localDate, amount } of stepsTowards(trainee, unit)) {
      current += amount;
      if (current >= threshold) earnedAt ??= localDate;
    }
    const reached = Math.max(0, Math.round(current * 10) / 10);
    const pct = Math.min(99, Math.floor((100 * reached) / threshold));
    return {
      ...award,
      version: 1,
      earnedAt,
      progress: earnedAt ? null : { current: reached, target: threshold, pct },
      unseen: earnedAt !== null && !trainee.seenAwards.includes(key),
    };
  });
