/*
 * Learns from the pantry searches how long a trainee wants to cook, and offers to keep that time
 * once it has become a habit. `learnDinnerTime` records one choice per day, `decisionOf` derives
 * the state from these and the kept time, and the answer handler changes what it reads.
 */
import type { DinnerTimeDecision, PantryInput } from '@/contracts/nutrition/mealDiscovery';
import { todayOf } from '../../days';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';

const { mealDiscovery: procedures } = signedIn;

const MINUTES = { upTo10: 10, upTo20: 20, anyTime: null };
/** So many evenings in a row with the same time make a habit. */
const HABIT_EVENINGS = 3;

export function learnDinnerTime(trainee: Trainee, chip: PantryInput['timeChip']): void {
  if (!chip) return;
  const localDate = todayOf(trainee);
  // Today's earlier entry is dropped, so the latest choice of a day counts.
  const others = trainee.dinner.evenings.filter((evening) => evening.localDate !== localDate);
  trainee.dinner.evenings = [...others, { localDate, minutes: MINUTES[chip] }];
}

function decisionOf({ dinner: { evenings, keptMinutes } }: Trainee): DinnerTimeDecision {
  if (keptMinutes) return { mode: 'kept', minutes: keptMinutes };
  const latest = evenings.slice(-HABIT_EVENINGS);
  const minutes = latest[0]?.minutes;
  // Compares the last three recorded evenings, whether or not their dates adjoin. Three times
  // `anyTime` gives null minutes and so no offer.
  const isHabit = latest.length === HABIT_EVENINGS && latest.every((evening) => evening.minutes === minutes);
  return minutes && isHabit ? { mode: 'offer', minutes, evenings: latest.length } : { mode: 'ask' };
}

const dinnerTime = procedures.dinnerTime.handler(({ context: { trainee } }) => decisionOf(trainee));

const answerDinnerTime = procedures.answerDinnerTime.handler(
  ({ input: { answer }, context: { trainee } }) => {
    const before = decisionOf(trainee);
    if (answer === 'keep') {
      if (before.mode === 'ask') return { ok: false as const };
      trainee.dinner.keptMinutes = before.minutes;
    } else {
      trainee.dinner.keptMinutes = null;
      trainee.dinner.evenings = [];
    }
    return { ok: true as const, decision: decisionOf(trainee) };
  },
);

export const dinnerTimes = { dinnerTime, answerDinnerTime };
