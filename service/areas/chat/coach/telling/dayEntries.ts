import { randomUUID } from 'node:crypto';
import { logicalDayOfKey, shiftDayKey } from '@/contracts/shared/logicalDay';
import { clock } from '../../../../clock';
import { todayOf, zoneOf } from '../../../../days';
import type { Trainee } from '../../../../trainee';
import { takeBackWeight, weigh } from '../../../body/body';
import { draftOfPortions } from '../../../nutrition/background';
import { commitDraft } from '../../../nutrition/drafts';
import { loggedMealOf, removeMeal } from '../../../nutrition/ledger';
import type { Portion } from '../../../nutrition/mentions';
import { drink, undoDrink } from '../../../water/water';
import { attachedMeal, dayCard } from '../../cards';
import { reminderOf } from '../../care/care';
import type { Entry, When } from '../../records';
import type { Asked } from '../answer';
import { number, daysAgo as sayDaysAgo } from '../wording';

// Food, water and weight as the coach offers to write them down, and how they are taken back.

function sayPortion({ label, food, grams, count = 1 }: Portion): string {
  if (food?.piece && grams === count * food.piece.grams) {
    return count > 1 ? `${count} ${food.piece.plural}` : label;
  }
  return `${number(grams ?? 0)} ${food?.kind === 'drink' ? 'מ״ל' : 'גרם'} ${label}`;
}

/** So much earlier one may have eaten already. */
const EARLY_MS = 2 * 60 * 60 * 1000;
const NOON = 12;

type Time = Pick<Entry, 'day'> & { dayKey: string; moment: Date };

/** "בערב אכלתי", said in the morning, is of the evening before. */
export function timeOf(trainee: Trainee, { daysAgo, hour }: When): Time {
  const now = clock.now();
  const today = todayOf(trainee);
  const on = (days: number): Time => {
    const dayKey = shiftDayKey(today, -days);
    const { start } = logicalDayOfKey(dayKey, { ...zoneOf(trainee), dayStartHour: hour ?? NOON });
    return { dayKey, moment: start, day: days ? sayDaysAgo(dayKey, today) : undefined };
  };
  const told = on(daysAgo ?? 0);
  if (!daysAgo && hour === undefined) return { ...told, moment: now };
  return told.moment.getTime() - EARLY_MS > now.getTime() ? on(1) : told;
}

export const weightEntry = (trainee: Trainee, kg: number, { moment }: Time): Entry => ({
  name: 'משקל',
  labels: [`משקל ${number(kg)} ק״ג`],
  write() {
    const before = trainee.answers.b03?.weightKg ?? kg;
    const weighIn = weigh(trainee, randomUUID(), kg, moment);
    return { card: {}, undo: () => takeBackWeight(trainee, weighIn, before) };
  },
});

export function waterEntry(trainee: Trainee, portions: readonly Portion[], { dayKey }: Time): Entry {
  const ml = portions.reduce((sum, { grams }) => sum + (grams ?? 0), 0);
  return {
    name: 'מים',
    labels: [`${number(ml)} מ״ל מים`],
    write() {
      const id = randomUUID();
      drink(trainee, id, ml, dayKey);
      return { card: { dayCard: dayCard(trainee, dayKey, ml) }, undo: () => undoDrink(trainee, id) };
    },
  };
}

export function mealEntry({ trainee, origin }: Asked, portions: readonly Portion[], time: Time): Entry {
  return {
    name: portions.map(({ label }) => label).join(),
    labels: portions.map(sayPortion),
    write() {
      const mealId = commitDraft(trainee, draftOfPortions(trainee, portions, time.dayKey));
      const logged = loggedMealOf(trainee, mealId);
      if (!logged) return null;
      logged.meal.occurredAt = time.moment.toISOString();
      // Who isn't well with food sees no figures.
      const isShown = !reminderOf(trainee, 'food');
      return {
        card: isShown ? { attachedMeal: attachedMeal(logged, origin) } : {},
        // It has another id once it was changed.
        undo: () => removeMeal(trainee, logged.meal.id),
      };
    },
  };
}
